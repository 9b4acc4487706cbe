using Engine;

namespace Game;

/// <summary>The large picture of a character. It loads in the background and stays in memory only while it is visible.</summary>
public sealed class Illustration : Sprite
{
    string heldPath = "";

    /// <summary>The character's art name; empty for no picture.</summary>
    public string Path
    {
        get;
        set
        {
            field = value;
            if (!IsLive)
                return;
            DataMgr.Instance.PreloadIllust(value);
            Renew();
        }
    } = "";

    protected override void OnShown() => DataMgr.Instance.PreloadIllust(Path);
    protected override void OnFrame() => Renew();
    protected override void OnHidden() => Hold("");

    void Renew()
    {
        if (heldPath != Path && !DataMgr.Instance.IsIllustPreloading(Path))
            Hold(Path);
    }

    void Hold(string path)
    {
        var before = heldPath;
        heldPath = path;
        Image = path == "" ? null : DataMgr.Instance.GetSpriteCharIllust(path);
        if (before != "")
            DataMgr.Instance.UnloadAssetIllust(before);
    }

    protected override void OnRemoved()
    {
        base.OnRemoved();
        Hold("");
    }
}
