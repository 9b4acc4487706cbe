/*
 * Checks constants and tables that other code relies on by position or spelling, and which
 * preferences survive a sign-out. The tables are indexed by the constants of Global, so an entry
 * inserted or dropped in one of them shifts the texts after it.
 */
using Engine;

namespace Game.Tests.Core;

public class GlobalTests
{
    [Test]
    public void GetGameVersion_returns_the_version_as_the_player_reads_it() => Assert.That(Global.GetGameVersion(), Is.EqualTo("Ver.1.64.04G"));

    /// <summary>Keys of texts that are put together from parts. A mistake would show the key on the screen.</summary>
    [Test]
    public void Text_keys_joined_from_parts_are_correct()
    {
        // Within this scope all failed checks are reported together instead of the first one
        // ending the test.
        using (Assert.EnterMultipleScope())
        {
            Assert.That(Global.arStr_Cond, Has.Length.EqualTo(Global.COND_UseDia), "the conditions from this one on have no text");
            // The constant is the last index, so the length is one more.
            Assert.That(Global.arEFC_Text, Has.Length.EqualTo(Global.EFC_IndexIncRewRateBsCh + 1));
            Assert.That(Global.arEFC_Text[Global.EFC_IndexStage2], Is.EqualTo("inc_stage2best"));
            Assert.That(Global.arEFC_Text[Global.EFC_IndexReinStage], Is.EqualTo("inc_reinstage"));
            // The three tables use different prefixes for the same kinds of effect, so each is
            // sampled on its own.
            Assert.That(Global.arEFC_TextColon[Global.EFC_IndexDecAtkTime], Is.EqualTo("incname_spd"));
            Assert.That(Global.arEFC_TextOnly[Global.EFC_IndexIncCrtPowPH], Is.EqualTo("incnonly_crtpowph"));
            Assert.That(Global.arEFC_TextOnly[Global.EFC_IndexIncAtkBsCh], Is.EqualTo("inconly_atkbsch"));
            Assert.That(Global.arStr_CPWType[Global.CTYPE_MAGIC][Global.PTYPE_BACK][Global.WTYPE_GUN], Is.EqualTo("char_mhg"));
            Assert.That(Global.arStrLangNameSpr[..2], Is.EqualTo(new[] { "", "ko_" }));
        }
    }

    [Test]
    public void A_sign_out_forgets_the_account_and_keeps_what_belongs_to_the_device()
    {
        Preferences.Open(null);
        Preferences.SetInt(Global.PREFS_Tutorial6, 1);
        Preferences.SetInt(Global.PREFS_VoiceAsset, 1);
        Preferences.SetInt(Global.PREFS_TopicNoti, 1);
        // The tutorial step belongs to the account and goes; downloaded voices and the push topic
        // belong to the device and stay.
        Global.ResetPrefs();
        Assert.That(Preferences.Has(Global.PREFS_Tutorial6), Is.False);
        Assert.That(Preferences.Has(Global.PREFS_VoiceAsset));
        Assert.That(Preferences.Has(Global.PREFS_TopicNoti));
    }
}
