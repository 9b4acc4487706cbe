/*
 * Keeps a table from sprite name to icon, with a delegate for each name that paints the icon when
 * it is given a canvas. The field initializer fills in the fixed entries, then the static
 * constructor adds the gear of every slot and grade, so the table is complete before other code
 * can read it. Gear picks a shape by slot and wraps the higher grades in light. The shape methods
 * below it paint from back to front in coordinates around the middle (50, 50), and they call Stone
 * for their set gems.
 */
using Engine;
using SkiaSharp;
using static Engine.Things;
using Kind = Material.Icons.MaterialIconKind;

namespace Content.Art;

/// <summary>All icons by sprite name. One line makes one icon.</summary>
public static class Icons
{
    /// <summary>
    /// Entries are written through the indexer, so a name that appears twice does not throw: the
    /// later line silently replaces the earlier one. The helpers are called while the table is
    /// filled, but painting waits until an icon is used. The table stays writable, and a change to
    /// it is seen by all its readers.
    /// </summary>
    public static readonly Dictionary<string, IconArt> All = new()
    {
        // Currencies and points
        ["icon_gold"] = Coin(Stuff.Gold, Kind.Crown),
        ["icon_dia"] = Gem(Stuff.Water),
        ["icon_rein"] = Cube(Stuff.Violet),
        ["icon_artf"] = Crystal(Stuff.Leaf),
        ["icon_challengecoin"] = Coin(Stuff.Copper, Kind.SwordCross),
        ["icon_dreamcoin"] = Coin(Stuff.Pink, Kind.MoonWaningCrescent),
        ["icon_pvp"] = Coin(Stuff.Silver, Kind.ShieldSword),
        ["icon_arena"] = Symbol(Kind.ShieldSword, Stuff.Silver, 84),
        ["icon_trophy"] = Symbol(Kind.Trophy, Stuff.Gold, 86),
        ["icon_so1"] = Soul(Stuff.Iron),
        ["icon_so2"] = Soul(Stuff.Leaf),
        ["icon_so3"] = Soul(Stuff.Water),
        ["icon_so4"] = Soul(Stuff.Violet),
        ["icon_so5"] = Soul(Stuff.Gold),

        // Tickets
        ["icon_charn"] = Ticket(Stuff.Water, Kind.AccountStar),
        ["icon_chars"] = Ticket(Stuff.Gold, Kind.AccountStar),
        ["icon_charc"] = Ticket(Stuff.Pink, Kind.Heart),
        ["icon_pvpjoin"] = Ticket(Stuff.Ruby, Kind.SwordCross),
        ["seekticket"] = Ticket(Stuff.Leaf, Kind.Compass),
        ["icon_ad"] = Ticket(Stuff.Violet, Kind.Play),

        // Equipment boxes
        ["icon_gearbox_all"] = Chest(Stuff.Violet, Stuff.Gold, Kind.StarFourPoints),
        ["icon_gearbox_tangker"] = Chest(Stuff.Water, Stuff.Silver, Kind.Shield),
        ["icon_gearbox_dealer"] = Chest(Stuff.Ruby, Stuff.Gold, Kind.Sword),
        ["icon_gearbox_healer"] = Chest(Stuff.Leaf, Stuff.Gold, Kind.Heart),
        ["icon_gearbox_weapon"] = Chest(Stuff.Wood, Stuff.Silver, Kind.SwordCross),
        ["icon_gearbox_amor"] = Chest(Stuff.Wood, Stuff.Copper, Kind.TshirtCrew),
        ["icon_gearbox_neck"] = Chest(Stuff.Wood, Stuff.Gold, Kind.Necklace),
        ["icon_gearbox_ring"] = Chest(Stuff.Wood, Stuff.Gold, Kind.Ring),
        ["icon_gearbox_ear"] = Chest(Stuff.Wood, Stuff.Gold, Kind.EarHearing),

        // Roles and stats
        ["icon_tanker"] = Symbol(Kind.Shield, Stuff.Water, 86),
        ["icon_dealer"] = Symbol(Kind.SwordCross, Stuff.Ruby, 86),
        ["icon_healer"] = Symbol(Kind.Heart, Stuff.Leaf, 84),
        ["icon_atk"] = Symbol(Kind.Sword, Stuff.Fire, 84),
        ["icon_def"] = Symbol(Kind.ShieldHalfFull, Stuff.Water, 84),
        ["icon_hp"] = Symbol(Kind.Heart, Stuff.Ruby, 82),
        ["icon_lock"] = Symbol(Kind.Lock, Stuff.Silver, 82),

        // Relics
        ["relic_lamp"] = IconThings.Lantern(Stuff.Copper, Tone.Amber),
        ["relic_crown"] = MenuThings.Crown,
        ["relic_horn"] = IconThings.Horn,
        ["relic_feather"] = Over(Glow(Tone.C(0x7CE7FF)), Symbol(Kind.Feather, Stuff.Ice, 86)),
        ["relic_hourglass"] = Symbol(Kind.TimerSand, Stuff.Copper, 88),
        ["relic_mask"] = IconThings.Mask(Stuff.Violet),
        ["relic_key"] = Over(Symbol(Kind.KeyVariant, Stuff.Gold, 84), Sparkle(24, 24)),
        ["relic_orb"] = Over(Glow(Tone.C(0xC08BFF)), Orb(Stuff.Violet)),
        ["relic_book"] = Over(Symbol(Kind.BookOpenVariant, Stuff.Leaf, 88), Sparkle(72, 24)),
        ["relic_compass"] = Coin(Stuff.Water, Kind.CompassRose),

        // Skills of the operator
        ["btn_oper0"] = Skill(Stuff.Water, Symbol(Kind.LightningBolt, Stuff.Ice, 84)),
        ["btn_oper1"] = Skill(Stuff.Fire, Symbol(Kind.StarShooting, Stuff.Fire, 88)),
        ["btn_oper2"] = Skill(Stuff.Leaf, Symbol(Kind.HeartPulse, Stuff.Leaf, 84)),

        ["btn_operskill_e"] = Skill(Stuff.Night),

        // Skills of characters
        ["skill_slash"] = Skill(Stuff.Ruby, Symbol(Kind.Sword, Stuff.Silver, 86)),
        ["skill_cross"] = Skill(Stuff.Fire, Symbol(Kind.SwordCross, Stuff.Gold, 88)),
        ["skill_spear"] = Skill(Stuff.Water, Symbol(Kind.Spear, Stuff.Silver, 92)),
        ["skill_axe"] = Skill(Stuff.Copper, Symbol(Kind.AxeBattle, Stuff.Iron, 86)),
        ["skill_arrow"] = Skill(Stuff.Leaf, Symbol(Kind.BowArrow, Stuff.Gold, 86)),
        ["skill_shot"] = Skill(Stuff.Iron, Symbol(Kind.Bullet, Stuff.Gold, 84, turn: 40)),
        ["skill_bomb"] = Skill(Stuff.Fire, Symbol(Kind.Bomb, Stuff.Night, 84), Sparkle(76, 22, 34)),
        ["skill_rocket"] = Skill(Stuff.Ruby, Symbol(Kind.RocketLaunch, Stuff.Silver, 84)),
        ["skill_target"] = Skill(Stuff.Ruby, Symbol(Kind.Crosshairs, Stuff.Ruby, 86)),
        ["skill_fire"] = Skill(Stuff.Fire, Symbol(Kind.Fire, Stuff.Fire, 90)),
        ["skill_ice"] = Skill(Stuff.Water, Symbol(Kind.Snowflake, Stuff.Ice, 88)),
        ["skill_water"] = Skill(Stuff.Water, Symbol(Kind.Water, Stuff.Water, 86), Sparkle(40, 56)),
        ["skill_wind"] = Skill(Stuff.Leaf, Symbol(Kind.WeatherTornado, Stuff.Ice, 86)),
        ["skill_storm"] = Skill(Stuff.Violet, Symbol(Kind.WeatherLightning, Stuff.Gold, 88)),
        ["skill_leaf"] = Skill(Stuff.Leaf, Symbol(Kind.Leaf, Stuff.Leaf, 86)),
        ["skill_sun"] = Skill(Stuff.Gold, Symbol(Kind.WhiteBalanceSunny, Stuff.Gold, 90)),
        ["skill_moon"] = Skill(Stuff.Violet, Symbol(Kind.MoonWaningCrescent, Stuff.Bone, 84), Sparkle(70, 32)),
        ["skill_star"] = Skill(Stuff.Night, Symbol(Kind.StarShooting, Stuff.Gold, 88)),
        ["skill_skull"] = Skill(Stuff.Violet, Symbol(Kind.Skull, Stuff.Bone, 82)),
        ["skill_poison"] = Skill(Stuff.Leaf, Symbol(Kind.BottleTonicSkull, Stuff.Leaf, 86)),
        ["skill_potion"] = Skill(Stuff.Pink, Symbol(Kind.FlaskRoundBottom, Stuff.Pink, 86)),
        ["skill_heal"] = Skill(Stuff.Leaf, Symbol(Kind.HandHeart, Stuff.Bone, 86)),
        ["skill_shield"] = Skill(Stuff.Water, Symbol(Kind.ShieldStar, Stuff.Silver, 86)),
        ["skill_wall"] = Skill(Stuff.Copper, Symbol(Kind.ChessRook, Stuff.Iron, 84)),
        ["skill_wand"] = Skill(Stuff.Violet, Symbol(Kind.MagicStaff, Stuff.Gold, 88)),
        ["skill_eye"] = Skill(Stuff.Violet, Symbol(Kind.Eye, Stuff.Bone, 90)),
        ["skill_wing"] = Skill(Stuff.Ice, Symbol(Kind.Butterfly, Stuff.Ice, 88)),
        ["skill_run"] = Skill(Stuff.Leaf, Symbol(Kind.RunFast, Stuff.Gold, 86)),
        ["skill_chain"] = Skill(Stuff.Iron, Symbol(Kind.LinkVariant, Stuff.Silver, 86)),
        ["skill_time"] = Skill(Stuff.Night, Symbol(Kind.TimerSand, Stuff.Gold, 86)),

        // Menus
        ["menu_quest"] = MenuThings.Scroll,
        ["menu_char"] = MenuThings.Party,
        ["menu_dungeon"] = MenuThings.Gate,
        ["menu_relic"] = MenuThings.Crown,
        ["menu_shop"] = MenuThings.Stall,
        ["menu_home"] = MenuThings.House,
        ["menu_pvp"] = MenuThings.Swords,
        ["menu_book"] = MenuThings.Tome,
        ["menu_achieve"] = Symbol(Kind.Trophy, Stuff.Gold, 88),
        ["menu_mail"] = MenuThings.Letter,
        ["menu_settings"] = Symbol(Kind.Cog, Stuff.Iron, 90),
        ["menu_pack"] = Symbol(Kind.Gift, Stuff.Pink, 88),
        ["menu_storage"] = Chest(Stuff.Wood, Stuff.Gold),
        ["menu_ranking"] = Symbol(Kind.Podium, Stuff.Gold, 88),
        ["menu_event"] = Symbol(Kind.PartyPopper, Stuff.Violet, 90),
        ["menu_mission"] = Symbol(Kind.FlagVariant, Stuff.Ruby, 84),
        ["menu_map"] = MenuThings.Map,
        ["menu_slot"] = Symbol(Kind.SlotMachine, Stuff.Pink, 90),
        ["menu_summon"] = Over(Glow(Tone.C(0x8E7BFF)), Symbol(Kind.CardsPlaying, Stuff.Violet, 88), Sparkle(74, 24, 30)),
        ["menu_chat"] = Symbol(Kind.ChatProcessing, Stuff.Water, 88),
        ["menu_party"] = Symbol(Kind.AccountMultiplePlus, Stuff.Leaf, 92),
        ["menu_community"] = Symbol(Kind.Forum, Stuff.Water, 90),
        ["menu_speed"] = Symbol(Kind.FastForward, Stuff.Fire, 84),
        ["menu_music"] = Symbol(Kind.MusicNote, Stuff.Violet, 86),
        ["menu_sound"] = Symbol(Kind.VolumeHigh, Stuff.Water, 88),
        ["menu_voice"] = Symbol(Kind.Microphone, Stuff.Pink, 86),
        ["menu_bell"] = Symbol(Kind.Bell, Stuff.Gold, 88),
        ["menu_language"] = Symbol(Kind.Web, Stuff.Water, 88),
        ["menu_account"] = Symbol(Kind.ShieldAccount, Stuff.Leaf, 88),
        ["menu_download"] = Symbol(Kind.TrayArrowDown, Stuff.Leaf, 86),
        ["menu_calendar"] = Symbol(Kind.CalendarStar, Stuff.Bone, 86),
        ["menu_star"] = Symbol(Kind.Star, Stuff.Gold, 90),
        ["menu_help"] = Symbol(Kind.Lifebuoy, Stuff.Ruby, 86),
        ["menu_rebirth"] = IconThings.Rebirth,
        ["menu_lantern"] = IconThings.Lantern(Stuff.Iron, Tone.Gold),
        ["menu_story"] = IconThings.Story,
    };

    /// <summary>
    /// The length of this array sets how many slots the constructor builds, so it must match
    /// SlotNames, and its order must match the numbers in Gear's switch.
    /// </summary>
    static readonly Kind[] Slots = [Kind.Sword, Kind.TshirtCrew, Kind.Necklace, Kind.Ring, Kind.EarHearing];
    /// <summary>
    /// These words become part of the sprite names. With fewer words than slots the constructor
    /// would throw, and the whole class could not be used.
    /// </summary>
    static readonly string[] SlotNames = ["weapon", "armor", "neck", "ring", "ear"];

    /// <summary>
    /// Runs once, after the field initializers above, so All, Slots and SlotNames are ready. Slot 0
    /// with grade 0 gives "gear_weapon0", and slot 4 with grade 5 gives "gear_ear5". The names hold
    /// no role, so tank, dealer and healer gear share these icons.
    /// </summary>
    static Icons()
    {
        // Five slots in six grades: the higher the grade, the nobler the stuff, the stone and the light.
        for (var slot = 0; slot < Slots.Length; slot++)
            for (var grade = 0; grade < Stuff.Grades.Length; grade++)
                All[$"gear_{SlotNames[slot]}{grade}"] = Gear(slot, grade);
    }

    /// <summary>
    /// Expects a grade that is valid for both Stuff.Grades and, from 3 up, Tone.Grades. It runs
    /// while the table is filled, so a bad index fails there and not when the icon is painted.
    /// </summary>
    static IconArt Gear(int slot, int grade)
    {
        var stuff = Stuff.Grades[grade];
        // Blade gets the grade alone because it chooses its own stuff for grade 0. The last arm
        // takes every other number, here slot 4, the ear.
        IconArt thing = slot switch
        {
            0 => Blade(grade),
            1 => Armour(stuff, grade),
            2 => Pendant(stuff, grade),
            3 => Band(stuff, grade),
            _ => Earring(stuff, grade),
        };
        // Grades 0 to 2 stay plain. From grade 3 the last argument of the sparkle is 21, then 24
        // and 27, so the light grows with the grade.
        return grade < 3 ? thing : Over(Glow(Tone.Grades[grade], 52), thing, Sparkle(78, 22, 12 + grade * 3));
    }

    /// <summary>
    /// Returns a delegate and paints nothing by itself. Callers add (canvas) to paint it at once;
    /// without that second call the stone would be missing, with no error.
    /// </summary>
    static IconArt Stone(float x, float y, Stuff stuff, float size = 16) => canvas =>
    {
        using var path = Form.Hexagon(x, y, size, 2);
        canvas.Solid(path, stuff, 4);
    };

    static IconArt Orb(Stuff stuff) => canvas =>
    {
        using var ball = Form.Oval(50, 46, 34, 34);
        canvas.Solid(ball, stuff, 7);
        // The light sits at (40, 34), up and left of the ball's middle (50, 46), and thins out to
        // nothing, which makes the flat disc look round.
        canvas.Fill(ball, Ink.Spot(40, 34, 44, SKColors.White.Fade(0.9f), stuff.Light.Fade(0.35f), stuff.Body.Fade(0)));
        // The ball reaches down to y 80 and the stand starts at 76, so the stand is painted later
        // and the ball seems to rest in it.
        using var stand = Form.Polygon(3, new(28, 76), new(72, 76), new(80, 92), new(20, 92));
        canvas.Solid(stand, Stuff.Gold, 6);
    };

    /// <summary>
    /// Painted upright on a canvas turned by 42 degrees. The tip at (50, -8) lies above the icon
    /// before the turn and at about (89, 7) after it; the pommel at (50, 100) moves to about (17,
    /// 87).
    /// </summary>
    static IconArt Blade(int grade) => canvas =>
    {
        // Pairs with the Restore at the end. Without the pair the turn would stay on the canvas
        // and tilt the sparkle that Gear adds for high grades.
        canvas.Save();
        canvas.RotateDegrees(42, 50, 50);
        var stuff = Stuff.Grades[grade];
        // Half the width of the blade, from 8 at grade 0 to 13 at grade 5. The foot of the blade
        // narrows to 0.8 of it.
        float w = 8 + grade;
        using var blade = Form.Polygon(1, new(50, -8), new(50 + w, 8), new(50 + w * 0.8f, 66), new(50 - w * 0.8f, 66), new(50 - w, 8));
        // Grade 0 is always iron here, whatever the first entry of Stuff.Grades is.
        canvas.Solid(blade, grade == 0 ? Stuff.Iron : stuff, 7);
        // A pale left half, a little narrower than the blade itself, so that its stuff still shows
        // along the edge.
        using var edge = Form.Polygon(0.5f, new(50, -4), new(50, 66), new(50 - w * 0.7f, 66), new(50 - w * 0.85f, 9));
        canvas.Fill(edge, SKColors.White.Fade(0.45f));
        using var grip = Form.Box(45, 70, 10, 28, 3);
        canvas.Solid(grip, Stuff.Wood, 6);
        // Half the width of the guard: 18 at grade 0 and 25.5 at grade 5, so it stays wider than
        // the blade.
        float g = 18 + grade * 1.5f;
        // Lies over the gap between the blade, which ends at y 66, and the grip, which starts at
        // 70, so it has to be painted after both.
        using var guard = Form.Polygon(2, new(50 - g, 62), new(50, 66), new(50 + g, 62), new(50 + g - 4, 74), new(50, 76), new(50 - g + 4, 74));
        canvas.Solid(guard, grade < 2 ? Stuff.Copper : Stuff.Gold, 6);
        // The stone takes the stuff of the next grade, so that it stands out from the blade. Grade
        // 2 gets entry 3, and grade 5 wraps round to entry 0 because 6 % 6 is 0. The 6 must equal
        // the number of grades.
        Stone(50, 70, grade < 2 ? Stuff.Iron : Stuff.Grades[(grade + 1) % 6], 13)(canvas);
        // Uses the same choice of metal as the guard; change the two together.
        Stone(50, 100, grade < 2 ? Stuff.Copper : Stuff.Gold, 13)(canvas);
        canvas.Restore();
    };

    static IconArt Armour(Stuff stuff, int grade) => canvas =>
    {
        var body = Form.Svg("M30 24 L42 30 Q50 36 58 30 L70 24 L80 44 L74 78 Q50 96 26 78 L20 44 Z");
        canvas.Solid(body, stuff, 7);
        var ribs = Form.Svg("M50 36 L50 86 M30 52 Q50 62 70 52 M29 66 Q50 78 71 66");
        // The ribs take a darker shade of the armour's own stuff, so they suit every grade without
        // a colour of their own.
        canvas.Line(ribs, 3, stuff.Shade.Darker(0.2f));
        // Paints the left plate, then its mirror image: the side's sign flips the distance from x
        // 50, so 50 - 46 = 4 on the left matches 50 + 46 = 96 on the right.
        foreach (var side in new[] { -1, 1 })
        {
            using var plate = Form.Polygon(4, new(50 + side * 18, 20), new(50 + side * 38, 16), new(50 + side * 46, 38), new(50 + side * 28, 46));
            // From grade 2 the plates are gold; below that they match the body.
            canvas.Solid(plate, grade < 2 ? stuff : Stuff.Gold, 6);
        }
        // The same step to the next grade as on the blade, but low grades get copper here. It
        // comes last, to lie on top of the ribs that cross near it.
        Stone(50, 46, grade < 2 ? Stuff.Copper : Stuff.Grades[(grade + 1) % 6], 19)(canvas);
    };

    static IconArt Pendant(Stuff stuff, int grade) => canvas =>
    {
        var chain = Form.Svg("M16 10 C16 46 34 58 50 62 C66 58 84 46 84 10");
        // Low grades get silver, grade 2 and up gold. Band and Earring repeat this rule, so the
        // three pieces of jewellery change metal at the same grade.
        var metal = grade < 2 ? Stuff.Silver : Stuff.Gold;
        // A wide dark line below and a narrower bright one above leave an outline 2.75 wide on
        // both sides of the chain.
        canvas.Line(chain, 11, metal.Shade.Darker(0.6f));
        canvas.Line(chain, 5.5f, Ink.Down(Square, metal.Light, metal.Body, metal.Shade));
        // The mount hides the lowest point of the chain at y 62. It has the chain's metal, so the
        // grade's stuff shows in the stone alone, whose size 34 leaves a metal rim inside 50.
        using var mount = Form.Hexagon(50, 70, 50, 3);
        canvas.Solid(mount, metal, 7);
        Stone(50, 70, stuff, 34)(canvas);
        // Painted last, up and left of the stone's middle, as a glint on it. Every grade has it,
        // unlike the sparkle from Gear.
        Sparkle(44, 63, 13)(canvas);
    };

    static IconArt Band(Stuff stuff, int grade) => canvas =>
    {
        using var outer = Form.Oval(50, 60, 32, 32);
        using var inner = Form.Oval(50, 60, 20, 20);
        // Op returns a new path, so the two ovals and the band each have their own using. Radii of
        // 32 and 20 leave a band 12 wide.
        using var band = outer.Op(inner, SKPathOp.Difference);
        canvas.Solid(band, grade < 2 ? Stuff.Silver : Stuff.Gold, 7);
        canvas.Save();
        // Move first, then scale: the gem's middle lands at 29 + 50 * 0.42 = 50 and 2 + 21 = 23.
        // In the other order the move would shrink too, to about 12 and 1. The gem ends at y 44,
        // so it overlaps the band's top edge at 28.
        canvas.Translate(29, 2);
        canvas.Scale(0.42f);
        Gem(stuff)(canvas);
        canvas.Restore();
    };

    static IconArt Earring(Stuff stuff, int grade) => canvas =>
    {
        var metal = grade < 2 ? Stuff.Silver : Stuff.Gold;
        var hook = Form.Svg("M50 40 L50 26 C50 6 26 8 30 26");
        canvas.Line(hook, 11, metal.Shade.Darker(0.6f));
        canvas.Line(hook, 5.5f, metal.Light);
        var drop = Form.Svg("M50 36 C58 52 74 60 74 74 C74 88 63 95 50 95 C37 95 26 88 26 74 C26 60 42 52 50 36 Z");
        canvas.Solid(drop, stuff, 7);
        // The rectangle is given as left, top, right, bottom: a tall oval 12 by 20 in the left
        // half of the drop, blurred into a soft highlight.
        using var shine = Form.Oval(new SKRect(34, 60, 46, 80));
        canvas.Blur(shine, SKColors.White.Fade(0.8f), 2);
        // A bead in the hook's metal. It covers the joint, where the hook ends at y 40 and the tip
        // of the drop begins at 36, so it must come after both.
        Stone(50, 40, metal, 18)(canvas);
    };
}
