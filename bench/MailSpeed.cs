using System.Diagnostics;
using Desktop;
using Engine;
using Game;
using Server;
using SkiaSharp;

namespace Bench;

/// <summary>
/// Opens a full mailbox and claims all mails at once. Prints the longest frames of each, drawn
/// without a graphics card, while the server answers in the same process.
/// </summary>
static class MailSpeed
{
    const int Times = 5, Seconds = 3;

    public static void Run()
    {
        LocalContent.InstallAll();
        var runs = Enumerable.Range(0, Times).Select(_ => Play()).ToArray();
        foreach (var (i, name) in new[] { "opened", "taken", "closed" }.Index())
            Console.WriteLine($"{MailMgr.I_MAX_MAIL} mails {name}: longest frames "
                + string.Join(", ", Enumerable.Range(0, 4).Select(rank => $"{runs.Min(run => run[i][rank]):0.0} ms")));
    }

    static double[][] Play()
    {
        using Newcomer newcomer = new(seed: 1);
        Scenes.Register(GameScene.Name, GameScene.Make);
        Scenes.Load(GameScene.Name);
        var store = newcomer.Server.Store;
        store.InTransaction(() =>
        {
            var user = store.UserOf(DataMgr.Instance.strAccessToken);
            var player = store.PlayerOf(user)!;
            for (var i = 0; i < MailMgr.I_MAX_MAIL; i++)
                Mailbox.Add(player, store.Now, i % 3 == 0 ? Global.TYPE_GOLD : Global.TYPE_DIA, 0, i + 1, "mailtitle_event");
            store.Save(user, player);
        });
        using var bitmap = new SKBitmap(World.Width, World.Height);
        using var strips = new ParallelCanvas(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes);
        Frames();
        return [Frames(GameUIMgr.curMgr!.OpenPopupMail), Frames(MailMgr.curMgr!.GetMailItemAll), Frames(GameUIMgr.curMgr!.ClosePopupGoodsGet)];

        double[] Frames(Action? act = null)
        {
            List<double> frames = [];
            for (var frame = 0; frame < Seconds * World.FrameRate; frame++)
            {
                var begun = Stopwatch.GetTimestamp();
                if (frame == 0)
                    act?.Invoke();
                World.Frame();
                World.Draw(strips.Begin(), bitmap.Width, bitmap.Height);
                strips.End();
                World.EndFrame();
                frames.Add(Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
                Thread.Sleep(Math.Max(0, 33 - (int)frames[^1])); // gives the server its time
            }
            return [.. frames.OrderDescending()]; // sorted, because the reply comes in another frame each time
        }
    }
}
