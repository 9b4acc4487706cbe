/*
 * Proves that the content checks accept the real content and report faults that are put in on
 * purpose. The table and effect cases hand a delegate the real data, let it damage one spot and
 * look for the expected message. The story, placeholder and translation cases pass small
 * hand-written inputs instead. Where a case names no fault, the result must be empty, so the same
 * method also shows that the check raises no false alarm.
 */
using Content.Art.Effects;
using Content.Baking;
using Content.Check;
using Content.Tables;
using Engine;
using Game;

namespace Content.Tests;

public class CheckTests
{
    [Test]
    public void The_content_check_finds_no_faults() => Assert.That(ContentCheck.Faults(), Is.Empty);

    /// <summary>
    /// Each case pairs the beginning of the expected message with the damage that provokes it. Rows
    /// are picked either by ID with Single, which throws unless exactly one row fits, or by their
    /// position in the array.
    /// </summary>
    static IEnumerable<TestCaseData> BrokenTables()
    {
        // Only the expected message is shown as the argument, since a delegate would print as the
        // name of its type and look the same in each case.
        TestCaseData Case(string place, Action<JsonSystemData> damage) => new TestCaseData(place, damage).SetArgDisplayNames(place);
        yield return Case("CharData 7", tables => tables.charDatas!.Single(hero => hero.ID == 7).ActiveSkill = 999);
        // Single proves that one enemy alone has skill 109, so taking it from him leaves the skill
        // without an owner.
        yield return Case("SkillData 109: nobody has this skill", tables => tables.enemyDatas!.Single(monster => monster.ActiveSkill == 109).ActiveSkill = -1);
        // With these cooldowns a skill is ready only when most fights are over.
        yield return Case("CharData 12: skill 111 is hardly ever used", tables => tables.skillDatas![111].ReuseTime = 28);
        yield return Case("CharData 39: skill 115 is hardly ever used", tables => tables.skillDatas![115].ReuseTime = 12);
        // One more hero with this ability, and all bonuses on critical power exceed its limit.
        yield return Case("ConstData: effect 26 and its kin come to", tables => tables.charDatas!.Single(hero => hero.ID == 30).arAbilType[^1] = Global.EFC_IndexIncCrtPowPD);
        yield return Case("CharData 14: the partner skill 118 is hardly ever used", tables => tables.skillDatas![118].ReuseTime = 20);
        // Here the hero gets another partner skill while the skills stay as they are. The case
        // above does the reverse and slows down the skill.
        yield return Case("CharData 12: the partner skill 103 is hardly ever used", tables => tables.charDatas!.Single(hero => hero.ID == 12).KanoSkill = 103);
        yield return Case("CharData 15: the partner skill 57 takes the place of the passive one", tables => tables.charDatas!.Single(hero => hero.ID == 15).KanoSkill = 57);
        yield return Case("the boss 190001", tables => tables.enemyDatas!.First(monster => monster.Path == "190001").MType = Global.MTYPE_Middle);
        yield return Case("GearData", tables => tables.gearDatas![5].Path = "nothing_drawn");
        yield return Case("QuestData", tables => tables.questDatas![3].Name = "no_such_text");
        // 7 is one more than the highest number of stars allowed.
        yield return Case("BootyData 4: the identifier must be 1 to 49, the stars 1 to 6", tables => tables.bootyDatas!.Single(relic => relic.ID == 4).BaseStar = 7);
        yield return Case("DungeonData", tables => tables.dungeonDatas![0].arEnemyIndex[0] = 500);
        yield return Case("ScenarioData EP1-300", tables => tables.scenarioDatas!.Single(scene => scene.ScenarioName == "EP1-300").PostStage = 501); // the first land ends at 500
        yield return Case("ShopData", tables => tables.shopDatas![0].BuyPriceKO = -1);
        yield return Case("ShopData 2: the shop shows the price 90", tables => tables.shopDatas!.Single(row => row.ID == 2).BuyPrice = 90);
        yield return Case("DailyQuestData: the conditions 8 and 12", tables => tables.dailyQuestDatas![0].CondType = Global.COND_ReinCntDay);
        yield return Case("DailyQuestData 2: nothing counts", tables => tables.dailyQuestDatas![0].CondType = Global.COND_BestStage);
        yield return Case("AttendData: neither a day nor a dungeon brings gear boxes of kind 4", tables => tables.dgTypeDatas![0].EBoxType = Global.EBoxAll);
        yield return Case("ShopData, pack", tables => tables.worldmapDatas![7].MaxStage = 7000); // two packs have parts for operator level 80, which needs stage 7,900
    }

    [TestCaseSource(nameof(BrokenTables))]
    public void A_broken_row_is_found(string place, Action<JsonSystemData> damage)
    {
        // The damage changes these objects in place. If they were shared between calls, it would
        // spill over into the other cases.
        var tables = GameTables.SystemData();
        damage(tables);
        // Only the beginning is compared, and other messages may stand beside it, because one
        // damaged row can break several rules at once.
        Assert.That(TableCheck.Faults(tables), Has.Some.StartsWith(place));
    }

    [TestCase("Tawi: Good evening.", "nobody is called Tawi")]
    [TestCase("@SetInGameInput 101\nTavi: Where?", "after SetInGameInput the story must wait: @hold")]
    [TestCase("@SetInGameInput 7\n@hold", "the game can't point at step 7")]
    [TestCase("@SetInGameInptu 101", "the game knows no command SetInGameInptu")]
    [TestCase("@jump B", "there is no story \"B\"")]
    [TestCase("Tavi: Hello.\n== C", "Stories C: nothing begins this story")]
    [TestCase("@wiat 1", "there is no command \"wiat\"")]
    [TestCase("Tavi: Hello.\n@jump A")]
    public void Faults_in_a_story_script_are_found(string script, string? fault = null)
    {
        var faults = StoryCheck.Faults([("test", "== A\n" + script)], startedByGame: ["A"], speakers: new HashSet<string> { "Tavi" });
        // Has.One wants exactly one message with this text, so a fault that is reported twice
        // fails the test too.
        Assert.That(faults, fault is null ? Is.Empty : Has.One.Contains(fault));
    }

    static IEnumerable<TestCaseData> BrokenEffects()
    {
        TestCaseData Case(string fault, string name, Func<EffectData, EffectData> damage)
            => new TestCaseData(fault, name, damage).SetArgDisplayNames(fault);
        yield return Case("SetDamage is missing", "Swing", effect => effect with { Cues = [.. effect.Cues.Where(cue => cue.Name != "SetDamage")] });
        yield return Case("SetHeal applies a value that isn't set", "Swing", effect => effect with { Cues = [new(0, "SetHeal"), .. effect.Cues] });
        // "with" copies only the reference to Kinds. The dictionary is therefore copied before an
        // entry changes, or the effect that was passed in would change as well.
        yield return Case("SetBuff1 doesn't know its kind", "SwordWave", effect => effect with { Kinds = new(effect.Kinds) { ["buffType1"] = 0 } });
        yield return Case("SetSubEfc1 must bring Push", "PenetBeam", effect => effect with { Kinds = new(effect.Kinds) { ["subEfcType1"] = 1 } });
        // Reversing moves StopSkill from the end to the front without adding or losing a cue, so
        // only the order is wrong.
        yield return Case("StopSkill must come once, at the end", "Swing", effect => effect with { Cues = [.. effect.Cues.Reverse()] });
        yield return Case("reaches Single, not Count", "TripleLaser", effect => effect with { Kinds = new(effect.Kinds) { ["skillRangeType"] = 0 } });
        yield return Case("strikes before it has arrived", "HeadShot", effect => effect with { Fly = new(0.4, 0.5) });
    }

    [TestCaseSource(nameof(BrokenEffects))]
    public void An_effect_that_a_skill_cant_use_is_found(string fault, string name, Func<EffectData, EffectData> damage)
    {
        var skills = Array.ConvertAll(Skills.All, EffectBaker.DataOf);
        var marks = Array.ConvertAll(Marks.All, EffectBaker.DataOf);
        // A misspelt name gives -1 here, and the next line then throws instead of testing an
        // undamaged list.
        var index = Array.FindIndex(skills, effect => effect.Name == name);
        skills[index] = damage(skills[index]);
        // The whole result must be this one message: the damage may cause no second fault, and the
        // other effects none at all.
        Assert.That(EffectRules.Faults(skills, marks), Is.EqualTo(new[] { $"{name}: {fault}" }));
    }

    /// <summary>
    /// The game gives one value for cond_dgcnt, so "{0}" fits while "{0} of {1}" asks for two. It
    /// gives none for all_ok, where even a single placeholder is too many.
    /// </summary>
    [TestCase("cond_dgcnt", "Clear {0} dungeons")]
    [TestCase("cond_dgcnt", "Clear {0} of {1}", "2 values, the game gives 1")]
    [TestCase("all_ok", "OK {0}", "1 values, the game gives 0")]
    [TestCase("all_cntea", "{0:#,0", "a brace stands alone")]
    [TestCase("all_ok", "", "is empty")]
    public void English_texts_have_the_right_placeholders(string key, string text, string? fault = null)
        => Assert.That(TextCheck.FaultsOf(key, text), fault is null ? Is.Empty : Has.One.Contains(fault));

    [TestCase("[FFE400]{0:#,0}[-] Gold")]
    [TestCase("Gold", "it has nothing where English has [-] [FFE400] {0}")]
    [TestCase(null, "the text is missing")]
    public void Translations_keep_placeholders_and_colours(string? text, string? fault = null)
    {
        // The German table starts empty and gets the key only if the case has a text, so null
        // stands for a missing entry and not for an empty one.
        Dictionary<string, string> english = new() { ["gold"] = "[FFE400]{0}[-] gold" }, german = [];
        if (text is not null)
            german["gold"] = text;
        Assert.That(TextCheck.CompareWithEnglish(english, "DE", german), fault is null ? Is.Empty : Has.One.Contains(fault));
    }

    /// <summary>
    /// The third cell has spaces like a sentence, but it is a list of lower-case names and must not
    /// be taken for one.
    /// </summary>
    [TestCase("Welcome to Lunavere", true)]
    [TestCase("notice001_title", false)]
    [TestCase("glow_desert volcanic forest", false)]
    public void Tables_hold_no_plain_text(string cell, bool isPlain)
        => Assert.That(TextCheck.PlainTexts(new("NoticeData", $"ID\tTitleEN\n1\t{cell}")).Any(), Is.EqualTo(isPlain));
}
