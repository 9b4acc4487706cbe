using static Content.Art.KeyFrame;

namespace Content.Art;

/// <summary>
/// The stance for each weapon, and the eight clips of every character. Each J(bone, angle, x, y, wide, high) turns, moves and stretches a bone. Negative
/// angles turn a hanging limb forwards.
/// </summary>
public static class CharacterClips
{
    internal static readonly string[] Bones = ["Root", "Hips", "Torso", "Back", "Slung", "Head", "TailNear", "TailFar", "LegNear", "ShinNear", "LegLead", "ShinLead",
        "ArmNear", "ForeNear", "HandNear", "ArmLead", "ForeLead", "HandLead"];

    /// <summary>Angles by which the legs are spread in the stance: one forwards, the other back.</summary>
    const float SpreadLeg = 13, SpreadShin = 8;

    public static Pose Stance(CharacterRecipe who)
    {
        var pose = new Pose();
        void SetArms(float armLead, float foreLead, float weapon, float armNear, float foreNear, float weaponX = 0, float weaponY = 0)
        {
            pose["ArmLead"] = new(armLead);
            pose["ForeLead"] = new(foreLead);
            pose["HandLead"] = new(weapon, weaponX, weaponY);
            pose["ArmNear"] = new(armNear);
            pose["ForeNear"] = new(foreNear);
        }
        switch (who.Weapon)
        {
            // Angles of armLead, foreLead, weapon, armNear, foreNear
            case Weapon.Pistol or Weapon.Syringe: SetArms(-62, -22, -6, 24, -44); break;
            case Weapon.Rifle: SetArms(-52, -34, -8, -20, -60); break;
            case Weapon.Bow: SetArms(-66, -18, 0, -20, -70); break;
            case Weapon.Book: SetArms(-52, -40, -8, 22, -30); break;
            case Weapon.Staff or Weapon.Lantern: SetArms(-40, -42, -82, 22, -30); break;
            case Weapon.Spear or Weapon.Scythe: SetArms(-40, -42, -66, 22, -36); break;
            case Weapon.Horn: SetArms(-30, -62, -14, -14, -74, weaponX: 4, weaponY: 6); break;
            case Weapon.Cannon or Weapon.Launcher or Weapon.Mortar or Weapon.Harpoon: SetArms(-14, -34, -5, 20, -62); break;
            default: SetArms(-42, -40, -58, 24, -40); break;
        }
        var needsBothHands = who.WeaponKind == WeaponKind.Heavy || who.Weapon is Weapon.Rifle or Weapon.Bow;
        if (who.Posture == Posture.Hip && who.Sleeve != Sleeve.Wide && !needsBothHands)
        {
            pose["ArmNear"] = new(48);
            pose["ForeNear"] = new(-104);
        }
        if (who.Shield)
        {
            pose["ArmNear"] = new(10);
            pose["ForeNear"] = new(-26);
        }
        pose["LegNear"] = new(SpreadLeg);
        pose["ShinNear"] = new(-SpreadShin);
        pose["LegLead"] = new(-SpreadLeg);
        pose["ShinLead"] = new(SpreadShin);
        var isBent = who.Build == Build.Bent;
        pose["Torso"] = isBent ? new(11) : new(-2);
        pose["Head"] = isBent ? new(-9, 4, 2) : new(3);
        return pose;
    }

    /// <summary>The pose at a time of a clip, from 0 to 1.</summary>
    public static Pose Sample(CharacterRecipe who, Act act, float t)
    {
        var stance = Stance(who);
        if (act == Act.Run)
            SetToRun(who, stance);
        var pose = MovementOf(who, act).Sample(t, stance, Bones);
        pose.Light = who.Accent;
        if (pose.Mood == Mood.Calm)
            pose.Mood = who.UsualMood;
        if (act == Act.Die)
        {
            if (t > 0.4f)
                pose.Mood = Mood.Asleep;
            var hips = pose["Hips"];
            pose["Hips"] = hips with { Y = hips.Y * Proportions.Battle(who.Build).LegLength }; // so that every build sinks to its own knees
        }
        if (who.Bottom == Bottom.Gown && act != Act.Die) // long skirts allow small steps only
            foreach (var leg in new[] { "LegNear", "LegLead" })
                pose[leg] = pose[leg] with { Angle = pose[leg].Angle * 0.5f };
        return pose;
    }

    /// <summary>Changes the stance for running: the free arm swings, a blade trails behind, and a staff is carried level.</summary>
    static void SetToRun(CharacterRecipe who, Pose stance)
    {
        var isNearArmBusy = who.Shield || who.Weapon is Weapon.Rifle or Weapon.Bow or Weapon.Horn;
        if (!isNearArmBusy)
        {
            stance["ArmNear"] = new(0);
            stance["ForeNear"] = new(-72);
        }
        if (who.WeaponKind == WeaponKind.Swung)
        {
            stance["ArmLead"] = new(6);
            stance["ForeLead"] = new(-46);
            stance["HandLead"] = new(-158);
        }
        if (who.Weapon is Weapon.Staff or Weapon.Lantern)
            stance["HandLead"] = new(-56);
    }

    public static Movement MovementOf(CharacterRecipe who, Act act) => act switch
    {
        Act.Idle => Idle,
        Act.Run => Run,
        Act.Damage => Damage,
        Act.Die => Die,
        Act.Skill => Skill,
        Act.Stun => Stun,
        Act.Ceremony => Ceremony,
        _ => AttackOf(who),
    };

    static Movement AttackOf(CharacterRecipe who)
    {
        if (who.WeaponKind == WeaponKind.Swung)
            return Slash;
        return who.Weapon is Weapon.Staff or Weapon.Wand or Weapon.Bow ? Cast : Shoot;
    }

    static readonly Movement Idle = new(1.2f, Loops: true, Mood.Calm,
        new(0),
        new(0.5f, J("Torso", 0, 0, 0, 1.02f, 0.97f), J("Head", 1.5f, 0, 1), J("ArmLead", 4), J("ArmNear", -4), J("HandLead", 3), J("TailNear", 5), J("TailFar", -4),
            J("Back", 2)),
        new(1));

    /// <summary>Angles of thigh and shin at eight even steps of a stride. It begins with the heel on the ground in front.</summary>
    static readonly (float Thigh, float Shin)[] Stride = [(-40, 6), (-28, 30), (4, 24), (30, 18), (46, 44), (24, 96), (-24, 104), (-50, 52)];
    /// <summary>How much lower the hips are at the four steps with each leg.</summary>
    static readonly float[] Bounce = [9, 7, 1, -7];

    /// <summary>One stride: its eight steps, and the first again as the end, so that the clip loops without a jump.</summary>
    static readonly Movement Run = new(0.56f, Loops: true, Mood.Calm, [.. Enumerable.Range(0, 9).Select(step =>
    {
        var lead = Stride[step % 8];
        var near = Stride[(step + 4) % 8]; // half a stride apart from the other leg
        var bounce = Bounce[step % 4];
        var armSwing = MathF.Cos(step * MathF.PI / 4); // 1 to -1 and back in a stride
        return new KeyFrame(step / 8f, J("Hips", 0, 0, bounce), J("Torso", 13 + armSwing * 2), J("Head", -8),
            // the stance is added to these later, so its spread legs are subtracted here
            J("LegLead", lead.Thigh + SpreadLeg), J("ShinLead", lead.Shin - SpreadShin),
            J("LegNear", near.Thigh - SpreadLeg), J("ShinNear", near.Shin + SpreadShin),
            J("ArmNear", -44 * armSwing), J("ArmLead", 14 * armSwing), J("TailNear", 28 - bounce), J("TailFar", 20 - bounce), J("Back", 14 + bounce));
    })])
    { Linear = true };

    static readonly Movement Slash = new(0.5f, Loops: false, Mood.Fierce,
        new(0),
        new(0.28f, J("Root", -4, -6), J("Torso", -12), J("Head", 6), J("ArmLead", -112), J("ForeLead", 4), J("HandLead", -92), J("ArmNear", -30), J("LegNear", 12),
            J("LegLead", -10), J("TailNear", -10)),
        new(0.45f, J("Root", 6, 18), J("Torso", 18), J("Head", -8), J("ArmLead", -14), J("ForeLead", 30), J("HandLead", 84), J("ArmNear", 44), J("LegLead", -34),
            J("ShinLead", 20), J("LegNear", 30), J("TailNear", 30), J("TailFar", 22), J("Back", 16)),
        new(0.65f, J("Root", 5, 18), J("Torso", 20), J("Head", -8), J("ArmLead", 0), J("ForeLead", 30), J("HandLead", 100), J("ArmNear", 44), J("LegLead", -34),
            J("ShinLead", 20), J("LegNear", 30), J("TailNear", 16), J("TailFar", 12), J("Back", 8)),
        new(1))
    { Hit = 0.45f };

    /// <summary>The attack with guns, lanterns, books and horns: the weapon is held out, and recoils.</summary>
    static readonly Movement Shoot = new(0.5f, Loops: false, Mood.Fierce,
        new(0),
        new(0.3f, J("Torso", 5), J("ArmLead", -12), J("ForeLead", 10), J("HandLead", 4), J("LegLead", -12), J("LegNear", 12)),
        new(0.45f, J("Root", -4, -8), J("Torso", -10), J("Head", 4), J("ArmLead", -24), J("ForeLead", -14), J("HandLead", -20, -5), J("LegLead", -16),
            J("LegNear", 16), J("TailNear", -14), J("TailFar", -10)),
        new(1))
    { Hit = 0.36f }; // the recoil follows the shot

    /// <summary>The attack with staffs, wands and bows: the weapon is raised, and the free arm swings forwards.</summary>
    static readonly Movement Cast = new(0.55f, Loops: false, Mood.Fierce,
        new(0),
        new(0.35f, J("Torso", -8), J("Head", -4), J("ArmLead", -50), J("ForeLead", 20), J("HandLead", -10, 0, -6), J("ArmNear", 20), J("TailNear", 10)),
        new(0.55f, J("Root", 3, 8), J("Torso", 10), J("Head", -3), J("ArmLead", -30), J("ForeLead", 26), J("HandLead", 34), J("ArmNear", -60), J("LegLead", -20),
            J("LegNear", 18), J("TailNear", 20), J("TailFar", 14)),
        new(1))
    { Hit = 0.55f };

    static readonly Movement Damage = new(0.3f, Loops: false, Mood.Hurt,
        new(0),
        new(0.3f, J("Root", -10, -10), J("Torso", -8), J("Head", -10), J("ArmLead", 20), J("ArmNear", 40), J("LegLead", -22), J("LegNear", -6), J("TailNear", -20),
            J("TailFar", -20)),
        new(1));

    /// <summary>Death: a hit, then the hero sinks to the knees and fades into light.</summary>
    static readonly Movement Die = new(1.1f, Loops: false, Mood.Hurt,
        new(0),
        new(0.16f, J("Root", -9, -12, -5), J("Torso", -12), J("Head", -14), J("ArmLead", -36), J("ArmNear", 46), J("LegLead", -24), J("LegNear", -4),
            J("TailNear", -22), J("TailFar", -22)),
        new(0.42f, J("Root", 0, -14), J("Hips", 0, 0, 32), J("Torso", 6), J("Head", 8), J("LegLead", 5), J("ShinLead", 84), J("LegNear", -5), J("ShinNear", 92),
            J("ArmLead", 34), J("ForeLead", 20), J("HandLead", 78), J("ArmNear", -12), J("ForeNear", 34), J("TailNear", 12)),
        new(0.66f, J("Root", 0, -14), J("Hips", 0, 0, 33), J("Torso", 20), J("Head", 20), J("LegLead", 5), J("ShinLead", 84), J("LegNear", -5), J("ShinNear", 92),
            J("ArmLead", 24), J("ForeLead", 34), J("HandLead", 84), J("ArmNear", -26), J("ForeNear", 38), J("TailNear", -8), J("TailFar", -8)),
        new(1, J("Root", 0, -14), J("Hips", 0, 0, 33), J("Torso", 23), J("Head", 23), J("LegLead", 5), J("ShinLead", 84), J("LegNear", -5), J("ShinNear", 92),
            J("ArmLead", 22), J("ForeLead", 36), J("HandLead", 84), J("ArmNear", -28), J("ForeNear", 38), J("TailNear", -10), J("TailFar", -10)))
    { FadesFrom = 0.62f };

    static readonly Movement Skill = new(0.9f, Loops: false, Mood.Fierce,
        new(0),
        new(0.25f, J("Hips", 0, 0, 8), J("Torso", 10), J("Head", 6), J("LegLead", -26), J("ShinLead", 34), J("LegNear", -10), J("ShinNear", 34), J("ArmLead", 30),
            J("ArmNear", 20), J("HandLead", 20)),
        new(0.5f, J("Root", 0, 0, -26), J("Torso", -8), J("Head", -8), J("ArmLead", -108), J("ForeLead", 30), J("HandLead", -28), J("ArmNear", 76),
            J("LegLead", -18), J("ShinLead", 40), J("LegNear", 22), J("ShinNear", 30), J("TailNear", 34), J("TailFar", -34), J("Back", 0, 0, 0, 1.12f, 1.06f)),
        new(0.72f, J("Root", 0, 0, -22), J("Torso", -8), J("Head", -8), J("ArmLead", -108), J("ForeLead", 30), J("HandLead", -28), J("ArmNear", 76),
            J("LegLead", -18), J("ShinLead", 40), J("LegNear", 22), J("ShinNear", 30), J("TailNear", 26), J("TailFar", -26), J("Back", 0, 0, 0, 1.12f, 1.06f)),
        new(1))
    { Hit = 0.5f };

    static readonly Movement Stun = new(1, Loops: true, Mood.Dizzy,
        new(0, J("Torso", -5), J("Head", -9), J("ArmLead", 26), J("ForeLead", 24), J("HandLead", 60), J("ArmNear", -10), J("LegLead", -4)),
        new(0.5f, J("Torso", 6), J("Head", 10), J("ArmLead", 30), J("ForeLead", 24), J("HandLead", 66), J("ArmNear", -20), J("LegLead", -4)),
        new(1, J("Torso", -5), J("Head", -9), J("ArmLead", 26), J("ForeLead", 24), J("HandLead", 60), J("ArmNear", -10), J("LegLead", -4)));

    static readonly Movement Ceremony = new(1, Loops: true, Mood.Joy,
        new(0, J("Hips", 0, 0, 4), J("Head", 5), J("ArmLead", -88), J("ForeLead", 26), J("HandLead", -24), J("ArmNear", 100), J("ForeNear", 70), J("ShinLead", 12),
            J("LegLead", -8)),
        new(0.5f, J("Root", 0, 0, -16), J("Head", -5), J("ArmLead", -104), J("ForeLead", 26), J("HandLead", -32), J("ArmNear", 118), J("ForeNear", 62),
            J("LegNear", 14), J("ShinNear", 50), J("TailNear", 18), J("TailFar", -18)),
        new(1, J("Hips", 0, 0, 4), J("Head", 5), J("ArmLead", -88), J("ForeLead", 26), J("HandLead", -24), J("ArmNear", 100), J("ForeNear", 70), J("ShinLead", 12),
            J("LegLead", -8)));
}
