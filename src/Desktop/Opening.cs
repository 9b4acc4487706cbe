using Content.Baking;
using Engine;
using Server;
using SkiaSharp;

namespace Desktop;

/// <summary>
/// The first picture, there at once. Beside it the game makes what it needs: minutes of work at the very first start, which
/// shows how far it is, and nearly none later.
/// </summary>
sealed class Opening : Panel
{
    readonly Options options;
    readonly Label line, percent;
    readonly Bar bar;
    readonly Button again;

    public Opening(Options options)
    {
        this.options = options;
        Left = Right = Top = Bottom = 0;
        Children =
        [
            new Sprite { Left = 0, Right = 0, Top = 0, Bottom = 0, Art = (canvas, all) => canvas.Fill(all, Ink.Down(all, Tone.Deep, Tone.Midnight, Tone.Abyss)) },
            new Sprite { Top = 78, Width = GameLogo.Width, Height = GameLogo.Height, Art = DrawLogo },
            line = new Label { Left = 60, Bottom = 134, Width = 480, Align = Align.Left, Style = TextStyle.Body },
            percent = new Label { Right = 60, Bottom = 134, Width = 100, Align = Align.Right, Style = TextStyle.Strong, Color = Tone.Cyan },
            bar = new Bar { Left = 56, Right = 56, Bottom = 98, Height = 26 },
            again = new Button { Bottom = 220, Width = 300, Height = 76, Text = "Try again", OnClick = Begin, Active = false },
        ];
    }

    protected override void OnStarted() => Begin();

    void Begin()
    {
        again.Active = false;
        Tell("", 0, 1);
        Task.Run(() =>
        {
            try
            {
                Craft.MakeBuiltIn((done, all) => MainThread.Post(() => Tell("Lighting the lanterns", done, all)));
                if (options.Server == null)
                    Craft.MakeDownloads((done, all) => MainThread.Post(() => Tell("Painting the harbour, once", done, all)));
                var server = options.Server ?? LocalServer.Start(Path.Combine(Start.Folder, "server"), Craft.Folder).Address;
                MainThread.Post(() => Leave(server));
            }
            catch (Exception error)
            {
                Log.Error("The game can't begin", error);
                MainThread.Post(() =>
                {
                    line.Text = error is IOException ? "No room on the disk? " + error.Message : error.Message;
                    again.Active = true;
                });
            }
        });
    }

    /// <summary>A start with nothing to make is over before anybody could read what it does.</summary>
    void Tell(string what, int done, int all)
    {
        bar.Value = (float)done / all;
        (line.Text, percent.Text) = Clock.Time < 1 ? ("", "") : (what, $"{100 * done / all}%");
    }

    static void DrawLogo(SKCanvas canvas, SKRect room)
    {
        canvas.Translate(room.Left, room.Top);
        GameLogo.Draw(canvas);
    }

    void Leave(string server)
    {
        Craft.Install();
        Start.Connect(server, options.Account);
        Scenes.Load("MainSceneQorin");
    }
}
