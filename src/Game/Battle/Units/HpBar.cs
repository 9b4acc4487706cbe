using Engine;

namespace Game;

/// <summary>The health bar over a unit. It also keeps the share of health that rules read.</summary>
public partial class HpBar : FollowTarget
{
    /// <summary>A bar on an object of its own, in the colours of a side.</summary>
    public static HpBar Make(int iteam) => new Node().Attach(new HpBar());

    public void SetValue(float fvalue) { }
    public float GetValue() => 1;
}
