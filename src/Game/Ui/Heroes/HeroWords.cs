namespace Game;

/// <summary>What is told of a hero in more than one place.</summary>
static class HeroWords
{
    /// <summary>Where the hero is at home, and who gives the voice. Most have a voice without words, and nobody to name for it.</summary>
    public static string Origin(sCharData who)
    {
        var (home, voice) = (LocalizationText.GetText($"area{who.Area:000}"), LocalizationText.GetText($"char_cv_{who.Path}"));
        return voice is "" or "-" ? home : $"{home} · CV. {voice}";
    }
}
