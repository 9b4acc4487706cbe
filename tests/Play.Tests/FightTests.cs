using Engine;
using Game;
using SkiaSharp;

namespace Play.Tests;

/// <summary>Battles of random parties with random bonuses against random enemies, in all modes.</summary>
public class FightTests
{
    [Test]
    public void Every_battle_ends_and_its_counts_agree()
    {
        List<bool?> ends = [];
        for (var seed = 0; seed < 300; seed++)
            ends.Add(Fight.RunWhole(seed).Won); // throws if the battle doesn't end or its counts differ
        Assert.That(ends, Does.Contain(true).And.Contain(false), "both sides can win");
    }

    [Test]
    public void The_same_seed_gives_the_same_battle_drawn_or_not([Values] BattleMode mode)
    {
        Assert.That(Play(seed: 7), Is.EqualTo(Play(seed: 7, isDrawn: false)).And.Not.EqualTo(Play(seed: 8)));

        // Returns health and positions of all units in the end, and the positions of all effects on the way.
        string Play(int seed, bool isDrawn = true)
        {
            World.Reset();
            var fight = Fight.Begin(seed, mode);
            if (!isDrawn)
                fight.View.Remove();
            List<float> effects = [];
            // All lantern skills, which the player uses.
            for (var skill = Global.Actv_Heri; skill <= Global.Actv_OffenseSpeed; skill++)
            {
                World.RunFrames(2 * World.FrameRate);
                fight.Battle.UseOperatorSkill(skill);
                effects.AddRange(fight.Battle.Tree().OfType<SkillController>().Where(effect => effect.bPlaying).Select(effect => effect.WorldPosition.X));
            }
            World.RunFrames(4 * World.FrameRate);
            var units = fight.Battle.SideOf(BattleMgr.TEAM_FRIENDLY).Slots.Concat(fight.Battle.SideOf(BattleMgr.TEAM_ENEMY).Slots)
                .Select(unit => $"{unit.GetCharHpBattle()}@{unit.GetPosition().X}");
            return string.Join(" ", [.. units, "effects", .. effects]);
        }
    }

    [Test]
    public void Important_battle_texts_are_shown_also_in_a_crowd()
    {
        using SKBitmap bitmap = new(360, 640);
        using SKCanvas canvas = new(bitmap);
        var fight = Fight.Endless(seed: 7);
        for (var frame = 0; frame < 60 * World.FrameRate; frame++)
        {
            World.RunFrames(1);
            World.Draw(canvas, bitmap.Width, bitmap.Height);
        }
        var (all, unseen) = fight.Battle.Overlay.Find<RisingTexts>()!.ReadableTexts;
        Assert.That(unseen, Is.Zero);
        Assert.That(all, Is.GreaterThan(150), "otherwise it wasn't a crowd");
    }
}
