using Engine;

namespace Game;

/// <summary>A hero's large picture, which is read beside the game and held as long as it is wanted.</summary>
public sealed class Illustration : Sprite
{
    string taken = "";

    /// <summary>Whose; nobody's when it is empty.</summary>
    public string Path
    {
        get;
        set
        {
            field = value;
            if (value != "")
                DataMgr.Instance.ExpectIllust(value);
            Renew();
        }
    } = "";

    protected override void OnFrame() => Renew();

    void Renew()
    {
        if (taken != Path && !DataMgr.Instance.IsIllustExpected(Path))
            Take(Path);
    }

    void Take(string path)
    {
        var before = taken;
        taken = path;
        Image = path == "" ? null : DataMgr.Instance.GetSpriteCharIllust(path);
        if (before != "")
            DataMgr.Instance.UnloadAssetIllust(before);
    }

    protected override void OnRemoved()
    {
        base.OnRemoved();
        Take("");
    }
}
