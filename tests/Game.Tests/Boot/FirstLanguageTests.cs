/*
 * Sets SDL's list of preferred locales and checks which language the settings then choose,
 * comparing short names instead of indexes.
 */
using System.Text;
using static SDL.SDL3;

namespace Game.Tests.Boot;

public class FirstLanguageTests
{
    [TestCase("de_AT", "EN")]
    [TestCase("zh_CN", "CN")]
    [TestCase("zh_HK", "TW")]
    [TestCase("zh-Hans_HK,en_HK", "CN", TestName = "macOS names the characters of Chinese")]
    [TestCase("zh-Hant_US,en_US", "TW")]
    [TestCase("zh_Hant", "TW", TestName = "macOS names no region")]
    public void The_game_begins_in_the_desktops_language(string locales, string language)
    {
        // SDL reads the hint as a C string, so the bytes must end with a zero.
        SDL_SetHint(SDL_HINT_PREFERRED_LOCALES, Encoding.UTF8.GetBytes(locales + "\0"));
        try { Assert.That(Global.arStrLangName[SettingsMgr.GetSystemLanguage()], Is.EqualTo(language)); }
        finally { SDL_ResetHint(SDL_HINT_PREFERRED_LOCALES); }
    }
}
