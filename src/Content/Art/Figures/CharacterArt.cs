using SkiaSharp;

namespace Content.Art;

/// <summary>
/// Builds the puppet of a character: its bones, and the parts that hang on them. Names that end with Near are the arm and leg on the left of the
/// picture, in front of the body; Lead are those on the right, behind it. The leading hand holds the weapon, the near one the shield. Fore is a
/// forearm. Of the layers, those below -10 lie behind the body, 10 to 12 are the clothes, 24 to 28 what is held or hangs before them, and those from
/// <see cref="EarsLayer"/> on the head.
/// </summary>
public static class CharacterArt
{
    /// <summary>Lengths of the limbs, before they are multiplied by the proportions.</summary>
    const float Thigh = 34, Shin = 35, UpperArm = 23, LowerArm = 22;

    /// <summary>Layers of the head, from the lowest to the highest, and of the light of a hit. Horns are in the layer of ears.</summary>
    internal const int EarsLayer = 29, FaceLayer = 30, HairLayer = 31, HatLayer = 32, StrikeLayer = 40;

    /// <param name="proportions">Those of battles if not given.</param>
    /// <param name="isLarge">Whether the figure is that of portraits and the home screen. It wears a heavy gun on its back.</param>
    public static Puppet Build(CharacterRecipe who, Proportions? proportions = null, bool isLarge = false)
    {
        proportions ??= Proportions.Battle(who.Build);
        var puppet = new Puppet();
        var leg = proportions.LegLength;
        puppet.Add(new Bone("Root", null, 0, 0));
        puppet.Add(new Bone("Hips", "Root", 0, -(Thigh + Shin) * leg));
        puppet.Add(new Bone("Torso", "Hips", 0, 0));
        puppet.Add(new Bone("Back", "Torso", -2, -46 * proportions.TorsoHeight));
        puppet.Add(new Bone("Slung", "Back", 0, 0)); // a heavy gun on the back
        puppet.Add(new Bone("Head", "Torso", 1, -59 * proportions.TorsoHeight - proportions.Neck));
        puppet.Add(new Bone("Skull", "Head", 0, -37 * proportions.HeadHeight, Wide: proportions.HeadWidth, High: proportions.HeadHeight));
        var (tailX, tailY) = who.BackHair switch // where tails of hair are tied
        {
            BackHair.PonyTail => (-36, -34),
            BackHair.Buns => (-34, -50),
            BackHair.Braid => (-40, 40),
            BackHair.TopKnot => (-6, -64),
            _ => (-46, -18)
        };
        puppet.Add(new Bone("TailNear", "Skull", tailX, tailY));
        puppet.Add(new Bone("TailFar", "Skull", -tailX, tailY));
        foreach (var (side, x) in new[] { ("Near", -1), ("Lead", 1) })
        {
            puppet.Add(new Bone("Leg" + side, "Hips", x * 9.5f * proportions.HipWidth, 0));
            puppet.Add(new Bone("Shin" + side, "Leg" + side, 0, Thigh * leg));
            puppet.Add(new Bone("Arm" + side, "Torso", x * proportions.Shoulder * proportions.TorsoWidth, -50 * proportions.TorsoHeight));
            puppet.Add(new Bone("Fore" + side, "Arm" + side, 0, UpperArm * proportions.ArmLength));
            puppet.Add(new Bone("Hand" + side, "Fore" + side, 0, LowerArm * proportions.ArmLength + 2 * proportions.LimbThickness, Free: true));
        }

        // Adds a part that is stretched to the proportions.
        void Add(string bone, int layer, Action<CelPainter, CharacterRecipe> draw, float wide = 1, float high = 1)
            => puppet.Add(bone, layer, (cel, _) =>
            {
                cel.Stretch = SKMatrix.CreateScale(wide, high);
                draw(cel, who);
            });

        void AddArm(string side, int layer) => puppet.Add("Arm" + side, layer,
            (cel, pose) => ArmArt.DrawArm(cel, who, UpperArm * proportions.ArmLength, LowerArm * proportions.ArmLength, proportions.LimbThickness, bend: pose["Fore" + side].Angle));

        Add("Back", -30, BehindArt.Draw, wide: proportions.GearSize, high: proportions.GearSize);
        Add("Skull", -20, HairArt.DrawBack);
        var hasTwoTails = who.BackHair is BackHair.TwinTails or BackHair.Buns or BackHair.Drills;
        if (hasTwoTails)
            Add("TailFar", -16, (cel, _) => HairArt.DrawTail(cel, who, side: 1));
        if (hasTwoTails || who.BackHair is BackHair.PonyTail or BackHair.TopKnot)
            Add("TailNear", -15, (cel, _) => HairArt.DrawTail(cel, who, side: -1));
        if (who.BackHair is BackHair.Braid) // it hangs in front of the shoulder
            Add("TailNear", 28, (cel, _) => HairArt.DrawTail(cel, who, side: -1));
        foreach (var (side, layer) in new[] { ("Lead", -2), ("Near", 0) })
        {
            var toAnkle = (Shin - 8) * leg; // the boot covers the rest
            puppet.Add("Leg" + side, layer, (cel, pose) => BottomArt.DrawLeg(cel, who, Thigh * leg, toAnkle, proportions.LimbThickness, bend: pose["Shin" + side].Angle));
            Add("Shin" + side, layer + 1, BottomArt.DrawBoot, wide: proportions.LimbThickness, high: leg);
        }
        var isHeavy = who.WeaponKind == WeaponKind.Heavy;
        const int leadArmLayer = 7;
        // The arm is in front of the weapon, the fist in front of the arm. Only a heavy gun is held in front of the whole body, with its fist.
        var (weaponLayer, fistLayer) = isHeavy && !isLarge ? (24, 25) : (leadArmLayer - 1, leadArmLayer + 1);
        if (isHeavy && isLarge)
            Add("Slung", -25, WeaponArt.DrawWeapon, wide: proportions.GearSize, high: proportions.GearSize);
        else
            Add("HandLead", weaponLayer, WeaponArt.DrawWeapon, wide: proportions.GearSize, high: proportions.GearSize);
        AddArm("Lead", leadArmLayer);
        Add("HandLead", fistLayer, ArmArt.DrawFist, wide: proportions.LimbThickness, high: proportions.LimbThickness);
        puppet.Add("HandLead", StrikeLayer, (cel, pose) => WeaponArt.DrawStrike(cel, who, pose.Strike));
        Add("Torso", 10, TorsoArt.DrawTorso, wide: proportions.TorsoWidth, high: proportions.TorsoHeight);
        // gowns and tailcoats grow only with the legs, so that their hems end above the ground
        var skirtLength = who.Bottom is Bottom.Gown or Bottom.Tails ? leg : (leg + proportions.HipWidth) / 2;
        Add("Hips", 12, BottomArt.DrawBottom, wide: proportions.HipWidth, high: skirtLength);
        puppet.Add("ForeNear", 26, (cel, _) => ArmArt.DrawHand(cel, who, LowerArm * proportions.ArmLength, proportions.LimbThickness));
        const int nearArmLayer = 27;
        AddArm("Near", nearArmLayer);
        // In large figures the collar lies over the shoulders, except in the posture with a hand in front of it. It is added after the arm, and so drawn over it.
        var isCollarOnTop = isLarge && who.Posture != Posture.Think;
        Add("Torso", isCollarOnTop ? nearArmLayer : 10, TorsoArt.DrawCollar, wide: proportions.TorsoWidth, high: proportions.TorsoHeight);
        if (who.Shield)
            Add("HandNear", 28, WeaponArt.DrawShield, wide: proportions.GearSize, high: proportions.GearSize);
        puppet.Add("Skull", FaceLayer, (cel, pose) => FaceArt.Draw(cel, who, pose.Mood));
        Add("Skull", HairLayer, HairArt.DrawFront);
        puppet.Add("Skull", HairLayer, (cel, pose) =>
        {
            FaceArt.DrawBrows(cel, who, pose.Mood);
            BeardArt.DrawFaceWear(cel, who);
        });
        var growsOnHead = who.HeadWear is HeadWear.CatEars or HeadWear.FoxEars or HeadWear.BunnyEars or HeadWear.Horns or HeadWear.Antlers;
        Add("Skull", growsOnHead ? EarsLayer : HatLayer, HeadWearArt.Draw); // ears and horns lie below the hair, hats above it
        return puppet;
    }
}
