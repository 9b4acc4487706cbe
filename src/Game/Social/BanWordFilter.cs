namespace Game;

/// <summary>Hides words in what players write to each other.</summary>
public partial class BanWordFilter : Singleton<BanWordFilter>
{
    /// <param name="xml">The list of words, as downloaded.</param>
    public void CreateContent(string xml) => Read(xml);

    partial void Read(string xml);
}
