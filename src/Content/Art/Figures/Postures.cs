/*
 * Turns a recipe into a new pose in layers, where a later assignment to a bone replaces the
 * earlier one. A common stance comes first, then the chosen posture, then corrections for a bent
 * build, a shield and a heavy weapon. Portraits draw the result directly, and the clips of the
 * figure at home add their turns to it.
 */
namespace Content.Art;

/// <summary>The still poses of the large portraits.</summary>
public static class Postures
{
    public static Pose Of(CharacterRecipe who)
    {
        var pose = new Pose { Mood = who.UsualMood };
        void SetLeadArm(float arm, float forearm, float weapon)
        {
            pose["ArmLead"] = new(arm);
            pose["ForeLead"] = new(forearm);
            pose["HandLead"] = new(weapon);
        }
        void SetNearArm(float arm, float forearm)
        {
            pose["ArmNear"] = new(arm);
            pose["ForeNear"] = new(forearm);
        }

        pose["Torso"] = new(-3);
        pose["Head"] = new(7, -1);
        pose["Back"] = new(3);
        pose["TailNear"] = new(6);
        pose["TailFar"] = new(-8);
        // A shin turns along with its thigh, so the opposite angle cancels it: 5 + -5 = 0.
        foreach (var (side, spread) in new[] { ("Near", 5f), ("Lead", -4) }) // the thighs are spread, the shins upright
        {
            pose["Leg" + side] = new(spread);
            pose["Shin" + side] = new(-spread);
        }
        var weaponAngle = who.Weapon switch { Weapon.Scythe => -106, Weapon.Bow => -34, Weapon.Book => -20, _ => -92 };
        // Stays in force for postures that set only the near arm; the others replace the weapon's
        // angle too.
        SetLeadArm(-16, -126, weaponAngle);
        switch (who.Posture)
        {
            case Posture.Hip: SetNearArm(44, -88); break;
            case Posture.Wave: SetNearArm(46, 118); break;
            case Posture.Shouldered:
                SetLeadArm(-12, -138, -142);
                SetNearArm(42, -84);
                break;
            case Posture.Think:
                SetNearArm(6, -146);
                pose["Head"] = new(-3);
                break;
            case Posture.Salute: SetNearArm(66, 142); break;
            case Posture.Brim:
                SetNearArm(70, 148);
                pose["Head"] = new(-4);
                break;
            case Posture.Lean:
                SetLeadArm(2, -74, who.WeaponKind == WeaponKind.Swung ? 90 : -90); // swords and the like point down, other weapons up
                SetNearArm(16, -62);
                pose["Torso"] = new(4);
                break;
            case Posture.Point:
                SetLeadArm(-20, -112, -50);
                SetNearArm(44, -88);
                pose["Torso"] = new(-6);
                break;
            default: SetNearArm(22, -44); break;
        }
        // Wins over the torso and head of any posture: leaning gives the torso 4, which becomes 8
        // here.
        if (who.Build == Build.Bent)
        {
            pose["Torso"] = new(8);
            pose["Head"] = new(-2, 4, 3);
        }
        // Replaces the posture's near arm, so a waving figure with a shield does not wave.
        if (who.Shield)
            SetNearArm(14, -40);
        // Must follow the switch, or the posture's lead arm would undo this grip.
        if (who.WeaponKind == WeaponKind.Heavy)
        {
            SetLeadArm(-34, 92, 70); // the hand reaches back to the gun
            pose["Slung"] = new(-56, 30, -28);
        }
        return pose;
    }
}
