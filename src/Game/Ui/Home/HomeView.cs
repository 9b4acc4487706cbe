using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Somebody of the party at home, in a place that the player has chosen.</summary>
public sealed class HomeView : Node
{
    /// <summary>Who is there, and where, as long as the player has chosen nobody.</summary>
    const string IndexCharBase = "114283", IndexBgBase = "bg0";

    readonly Sprite place = new();
    readonly Actor character = new() { GameTime = false, Y = -585 };
    string strIndexChar = "", strIndexBg = "";

    public HomeView()
    {
        Left = Right = Top = Bottom = 0;
        Clips = true;
        Children = [place, character];
    }

    public Image? Place => place.Image;

    /// <summary>What is missing on this device stays as it is; a stand-in is there from the start.</summary>
    public void Renew()
    {
        var player = DataMgr.playData;
        var who = DataMgr.CharIDToIndex(player.IndexChar) is >= 0 and var index ? DataMgr.charDataList![index].Path : IndexCharBase;
        var where = Array.Find(DataMgr.indexBgDataList ?? [], row => row.ID == player.IndexBg)?.Path ?? IndexBgBase;
        if (who != strIndexChar && DataMgr.Instance.GetSkDataIndex(who) is { } figure)
        {
            DataMgr.Instance.UnloadAssetIndex(strIndexChar);
            (strIndexChar, character.Figure) = (who, figure);
            character.Play("idle");
        }
        if (where != strIndexBg && DataMgr.Instance.GetIndexBG(where) is { } picture)
        {
            DataMgr.Instance.UnloadAssetIndexBG(strIndexBg);
            (strIndexBg, place.Image) = (where, picture);
        }
        place.Image ??= DataMgr.Instance.GetSpriteCharIllust("");
        (place.Width, place.Height) = (0, World.Height);
    }

    public void Unload()
    {
        character.Figure = null;
        DataMgr.Instance.UnloadAssetIndex(strIndexChar);
        DataMgr.Instance.UnloadAssetIndexBG(strIndexBg);
    }

    protected override void OnShown() => Renew();

    protected override void DrawOver(SKCanvas canvas, float alpha) => canvas.Keep("home evening", Box, 0, static (canvas, r, _) =>
    {
        var low = new SKRect(r.Left, r.Top + 780, r.Right, r.Bottom);
        canvas.Fill(low, Ink.Down(low, Tone.Abyss.Fade(0), Tone.Abyss.Fade(0.75f), Tone.Abyss.Fade(0.95f)));
    });
}
