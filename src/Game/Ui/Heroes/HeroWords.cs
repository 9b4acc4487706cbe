namespace Game;

/// <summary>What is told of a hero in more than one place.</summary>
static class HeroWords
{
    /// <summary>Where the hero is at home, and who gives the voice.</summary>
    public static string Origin(sCharData who) => WithVoice(LocalizationText.GetText($"area{who.Area:000}"), who);

    public static string NameAndVoice(sCharData who) => WithVoice(LocalizationText.GetText(who.Name), who);

    /// <summary>Most have a voice without words, and nobody to name for it.</summary>
    static string WithVoice(string text, sCharData who)
        => LocalizationText.GetText($"char_cv_{who.Path}") is not ("" or "-") and var voice ? $"{text} · CV. {voice}" : text;
}
