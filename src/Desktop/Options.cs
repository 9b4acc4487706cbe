namespace Desktop;

/// <summary>What can be said on the command line.</summary>
sealed record Options(string? Data, string? Server, string Account, string? Tour)
{
    const string Text = """
        ./play [options]              play
          --data FOLDER               where the save file and downloads live
          --server ADDRESS            play on another server than the one inside the program
          --account NAME              your name for linked accounts
          --tour FOLDER               let a new player find the way into the battle by himself, and keep pictures of it
        ./play gallery FOLDER [PART]  draw all screens, widgets and characters, or those whose name holds PART
        ./play server --data FOLDER   serve games without playing; --address ADDRESS for another than http://127.0.0.1:8464
        ./play balance [EVENINGS] [MINUTES]   plays a new player's first hours at speed and tells how they go; a single one in full
        ./play content                commands for people who write tables, texts, art and sound
        """;

    public static int Help()
    {
        Console.WriteLine(Text);
        return 0;
    }

    public static Options Read(string[] args)
    {
        var said = new Dictionary<string, string>();
        for (var i = 0; i + 1 < args.Length; i += 2)
            said[args[i]] = args[i + 1];
        var server = said.GetValueOrDefault("--server");
        // On another server anybody could have the same name on his machine, and with it the account.
        var account = said.GetValueOrDefault("--account", server == null ? Environment.UserName : "");
        return new(said.GetValueOrDefault("--data"), server, account, said.GetValueOrDefault("--tour"));
    }
}
