/*
 * Shows up to three deployed characters side by side, each playing the same clip. The actors are
 * made once and stay; showing the node gives them figures and notes the paths of the art, and
 * hiding it takes the figures away and unloads that art, one unload for each load.
 */
using Engine;

namespace Game;

/// <summary>The first three heroes of the party, running or standing.</summary>
public sealed class PartyFigures : Node
{
    const int MaxHeroes = 3;
    const float Step = 130;

    readonly Actor[] actors;
    readonly string clip;

    /// <summary>The art of the figures that have to be released.</summary>
    readonly List<string> held = [];

    public PartyFigures(string clip = "Run")
    {
        this.clip = clip;
        (Width, Height) = (420, 100);
        actors = [.. Enumerable.Range(0, MaxHeroes).Select(_ => Add(new Actor { UsesGameTime = false, Y = -46, Scale = new(1.05f) }))];
    }

    protected override void OnShown()
    {
        sCharData[] party = [.. DataMgr.Deployed.Take(MaxHeroes)];
        foreach (var (place, character) in party.Index())
        {
            var actor = actors[place];
            // Centres the group whatever its size: three stand at -130, 0 and 130, two at -65 and
            // 65.
            var fromMiddle = place - (party.Length - 1) / 2f;
            actor.Name = character.Path;
            actor.X = fromMiddle * Step;
            actor.Figure = DataMgr.Instance.GetSkDataCharAnim(character.Path, character.WType, blarge: false);
            actor.Play(clip);
            held.Add(character.Path);
        }
    }

    protected override void OnHidden()
    {
        foreach (var actor in actors)
            actor.Figure = null;
        // Goes by the noted paths, as the party may have changed since the art was loaded.
        foreach (var path in held)
            DataMgr.Instance.UnloadAssetCharAnim(path, blarge: false);
        held.Clear();
    }
}
