using Engine;

namespace Game;

/// <summary>The large picture of a character. It loads in the background and stays in memory only while it is visible.</summary>
public sealed class Illustration : Sprite
{
    /// <summary>The art name of the picture that is loaded; empty for none.</summary>
    string loadedPath = "";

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
            ShowWhenLoaded();
        }
    } = "";

    protected override void OnShown() => DataMgr.Instance.PreloadIllust(Path);
    protected override void OnFrame() => ShowWhenLoaded();
    protected override void OnHidden() => Replace("");

    void ShowWhenLoaded()
    {
        if (loadedPath != Path && !DataMgr.Instance.IsIllustPreloading(Path))
            Replace(Path);
    }

    /// <summary>Shows another picture, or none, and releases the one before.</summary>
    void Replace(string path)
    {
        var before = loadedPath;
        loadedPath = path;
        Image = path == "" ? null : DataMgr.Instance.GetSpriteCharIllust(path);
        if (before != "")
            DataMgr.Instance.UnloadAssetIllust(before);
    }

    protected override void OnRemoved()
    {
        base.OnRemoved();
        Replace("");
    }
}
