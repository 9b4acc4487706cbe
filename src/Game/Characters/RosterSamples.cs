namespace Game;

/// <summary>Sample heroes of a player in the middle of the game, for the pictures of several screens.</summary>
public static class RosterSamples
{
    /// <summary>Makes the samples. Stars, steps and copies follow from the index in the list.</summary>
    /// <param name="partySize">Number of heroes in battle, from the first one on.</param>
    public static sCharData[] Roster(int partySize = 8)
    {
        string[] paths =
        [
            "110005", "110036", "110008", "110003", "110027", "110014", "110039", "110022", "110024", "110031", "110009", "110019", "110012", "110015", "110002",
            "110016", "110078", "110052", "110020", "110040", "110023", "114283", "110032", "110021", "110011", "110065", "110013", "110030", "110004", "110010",
        ];
        return [.. paths.Select((path, i) =>
        {
            var character = DataMgr.charDataList.First(row => row.Path == path);
            character.CurStar = Math.Max(1, 6 - (i + 2) / 5);
            character.ReinStep = Math.Max(0, 14 - i);
            character.Level = 1245 - 31 * i;
            character.CharState = i < partySize ? Global.CSTATE_Battle : Global.CSTATE_NONE;
            character.CharCount = (i * 7 + 3) % 11;
            character.SoulCount = 126 - i * 9;
            return character;
        })];
    }
}
