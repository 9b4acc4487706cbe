using Desktop;
using Engine;
using Game;
using Server;

namespace Bench;

/// <summary>
/// Opens a full mailbox and claims all mails at once. Prints the longest frames of each, drawn
/// without a graphics card, while the server answers in the same process.
/// </summary>
static class MailSpeed
{
    /// <summary>The smallest result of several rounds counts, as other programs only make frames longer.</summary>
    const int Rounds = 5;

    const int MeasuredSeconds = 3;

    public static void Run()
    {
        LocalContent.InstallAll();
        var rounds = Enumerable.Range(0, Rounds).Select(_ => Play()).ToArray();
        Print("opened", round => round.Opening);
        Print("taken", round => round.Claiming);
        Print("closed", round => round.Closing);

        void Print(string name, Func<RoundTimes, double[]> timesOf)
        {
            // The longest frame of the best round, then the second longest, and so on.
            var longest = Enumerable.Range(0, 4).Select(rank => rounds.Min(round => timesOf(round)[rank]));
            Console.WriteLine($"{MailMgr.I_MAX_MAIL} mails {name}: longest frames {string.Join(", ", longest.Select(time => $"{time:0.0} ms"))}");
        }
    }

    /// <summary>Frame times after each press in milliseconds, the longest first.</summary>
    readonly record struct RoundTimes(double[] Opening, double[] Claiming, double[] Closing);

    static RoundTimes Play()
    {
        using Newcomer newcomer = new(seed: 1);
        Scenes.Register(GameScene.Name, GameScene.Make);
        Scenes.Load(GameScene.Name);
        var store = newcomer.Server.Store;
        store.InTransaction(() =>
        {
            var user = store.UserOf(DataMgr.Instance.strAccessToken);
            var player = store.LoadPlayer(user)!;
            for (var mail = 0; mail < MailMgr.I_MAX_MAIL; mail++)
            {
                var kind = mail % 3 == 0 ? Global.TYPE_GOLD : Global.TYPE_DIA;
                Mailbox.Add(player, store.ReadTime(), kind, subType: 0, count: mail + 1, "mailtitle_event");
            }
            store.Save(user, player);
        });
        using OffscreenWindow window = new();
        Measure(null); // until the game screen is open
        var opening = Measure(GameUIMgr.curMgr!.OpenPopupMail);
        var claiming = Measure(MailMgr.curMgr!.GetMailItemAll);
        var closing = Measure(GameUIMgr.curMgr!.ClosePopupGoodsGet);
        return new(opening, claiming, closing);

        double[] Measure(Action? press)
        {
            List<double> times = [];
            for (var frame = 0; frame < MeasuredSeconds * World.FrameRate; frame++)
            {
                var time = window.Frame(frame == 0 ? press : null).Elapsed;
                times.Add(time);
                Thread.Sleep(Math.Max(0, 33 - (int)time)); // gives the server its time
            }
            return [.. times.OrderDescending()]; // sorted, because the reply comes in another frame each time
        }
    }
}
