namespace Game;

/// <summary>Texts about a hero that are shown in several places.</summary>
static class HeroWords
{
    public static string HomeAndVoice(sCharData character) => WithVoice(LocalizationText.GetText($"area{character.Area:000}"), character);

    /// <summary>Text key of the hero's class, such as that of "Tank, blade".</summary>
    public static string ClassKeyOf(sCharData character) => Global.arStr_CPWType[character.CType][character.PType][character.WType];

    public static string NameAndVoice(sCharData character) => WithVoice(LocalizationText.GetText(character.Name), character);

    static string WithVoice(string text, sCharData character)
    {
        var actor = LocalizationText.GetText($"char_cv_{character.Path}");
        return actor is "" or "-" ? text : $"{text} · CV. {actor}";
    }
}
