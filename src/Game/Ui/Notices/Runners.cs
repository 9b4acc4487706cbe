using Engine;

namespace Game;

/// <summary>Three of the game's characters on their way.</summary>
public sealed class Runners : Node
{
    /// <summary>By their numbers, from left to right.</summary>
    static readonly int[] Who = [52, 78, 40];

    readonly Actor[] actors;

    public Runners()
    {
        (Width, Height) = (420, 100);
        actors = [.. Who.Select((_, i) => Add(new Actor { GameTime = false, X = (i - 1) * 130, Y = -46, Scale = new(1.05f) }))];
    }

    /// <summary>The store has a stand-in for whom it lacks.</summary>
    protected override void OnShown()
    {
        for (var i = 0; i < Who.Length; i++)
        {
            if (DataMgr.charDataList?.ElementAtOrDefault(DataMgr.CharIDToIndex(Who[i])) is not { } who)
                continue;
            actors[i].Figure = DataMgr.Instance.GetSkDataCharAnim(who.Path, who.WType, false);
            actors[i].Play("Run");
        }
    }

    protected override void OnHidden()
    {
        for (var i = 0; i < Who.Length; i++)
        {
            if (actors[i].Figure == null)
                continue;
            actors[i].Figure = null;
            DataMgr.Instance.UnloadAssetCharAnim(DataMgr.charDataList![DataMgr.CharIDToIndex(Who[i])].Path, false);
        }
    }
}
