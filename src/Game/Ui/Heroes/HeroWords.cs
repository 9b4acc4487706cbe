namespace Game;

/// <summary>Texts about a hero that are shown in several places.</summary>
static class HeroWords
{
    /// <summary>The hero's home, and who speaks the voice.</summary>
    public static string Origin(sCharData character) => WithVoice(LocalizationText.GetText($"area{character.Area:000}"), character);

    public static string NameAndVoice(sCharData character) => WithVoice(LocalizationText.GetText(character.Name), character);

    /// <summary>Adds who speaks the voice. Most voices have no words, and nobody to name.</summary>
    static string WithVoice(string text, sCharData character)
    {
        var speaker = LocalizationText.GetText($"char_cv_{character.Path}");
        return speaker is "" or "-" ? text : $"{text} · CV. {speaker}";
    }
}
