namespace Server;

/// <summary>How names look, so that nobody passes for somebody else.</summary>
static class Names
{
    /// <summary>Letters of other alphabets, and the Latin ones that they look like.</summary>
    const string
        Twins = "АВЕЅІЈКМНОРСТУХаеѕіјорсухԁԛԝһӏΑΒΕΖΗΙΚΜΝΟΡΤΥΧανορυχıɑɡ0",
        Latin = "ABESIJKMHOPCTYXaesijopcyxdqwhlABEZHIKMNOPTYXavopuxiago";

    static readonly Dictionary<char, char> Likeness = Twins.Zip(Latin).ToDictionary();

    static readonly HashSet<string> OfNeighbours = [.. Neighbour.Names.Select(LookOf)];

    /// <summary>The same for two names that a reader takes for one.</summary>
    public static string LookOf(string name) => string.Concat(name.Select(letter => Likeness.GetValueOrDefault(Narrow(letter), Narrow(letter)))).ToLowerInvariant();

    /// <summary>Latin letters also exist as wide as Chinese ones.</summary>
    static char Narrow(char letter) => letter is >= '！' and <= '～' ? (char)(letter - '！' + '!') : letter;

    public static bool IsNeighbour(string name) => OfNeighbours.Contains(LookOf(name));
}
