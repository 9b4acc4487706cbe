namespace Game;

/// <summary>Texts about a hero that are shown in several places.</summary>
static class HeroWords
{
    /// <summary>The hero's home, and who speaks the voice.</summary>
    public static string Origin(sCharData who) => WithVoice(LocalizationText.GetText($"area{who.Area:000}"), who);

    public static string NameAndVoice(sCharData who) => WithVoice(LocalizationText.GetText(who.Name), who);

    /// <summary>Adds who speaks the voice. Most voices have no words, and nobody to name.</summary>
    static string WithVoice(string text, sCharData who)
        => LocalizationText.GetText($"char_cv_{who.Path}") is not ("" or "-") and var voice ? $"{text} · CV. {voice}" : text;
}
