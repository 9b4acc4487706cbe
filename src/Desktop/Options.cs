namespace Desktop;

sealed record Options(string? Data, string? Server, string Account, string? Tour)
{
    // The script "play" runs gallery, balance, month and chaos itself, with the program in the folder "bench".
    static readonly string HelpText = $"""
        ./play [options]              play
          --data FOLDER               where your game and its downloads live, if not in {AppSetup.DefaultFolder}
          --server ADDRESS            play on another server than the one inside the program
          --account NAME              opens games that were once linked to this name, instead of your name on this machine
          --tour FOLDER               let the program play a new player's first minute, and save pictures of it
        ./play gallery FOLDER [PART]  draw all screens, widgets and characters, or those whose name holds PART
        ./play server --data FOLDER   serve games without playing; --address ADDRESS for another than http://127.0.0.1:8464
        ./play balance [EVENINGS] [MINUTES]   plays a new player's first hours at speed and tells how they go; with 1 evening, also what happened when
        ./play month [DAYS]                   plays the first month of five players, each with habits of his own, and tells what each day brought
        ./play chaos [KILLS] [SEED]           kills the program and cuts its connection again and again, and tells whether anything got lost
        ./play content                commands for people who write tables, texts, art and sound
        """;

    static readonly string[] Names = ["--data", "--server", "--account", "--tour"];

    public static int PrintHelp()
    {
        Console.WriteLine(HelpText);
        return 0;
    }

    /// <summary>Reads the options. Returns null after printing a line about what is wrong with them.</summary>
    public static Options? Read(string[] args)
    {
        Dictionary<string, string> values = [];
        foreach (var pair in args.Chunk(2))
        {
            if (!Names.Contains(pair[0]))
                return Refuse($"There is no option {pair[0]}; --help lists all.");
            if (pair.Length < 2)
                return Refuse($"{pair[0]} needs something behind it; --help tells what.");
            values[pair[0]] = pair[1];
        }
        var server = values.GetValueOrDefault("--server")?.TrimEnd('/'); // the game's paths begin with a slash
        if (server != null && !IsWebAddress(server))
            return Refuse("--server needs a whole address, with http:// or https:// before it.");
        if (server != null && values.ContainsKey("--account"))
            return Refuse("--account doesn't go with --server: another server wants to hear from Google or Facebook who you are.");
        return new(values.GetValueOrDefault("--data"), server, values.GetValueOrDefault("--account", Environment.UserName), values.GetValueOrDefault("--tour"));
    }

    static bool IsWebAddress(string text) => Uri.TryCreate(text, UriKind.Absolute, out var address) && address.Scheme is "http" or "https";

    static Options? Refuse(string why)
    {
        Console.Error.WriteLine(why);
        return null;
    }
}
