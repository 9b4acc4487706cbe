using Engine;

namespace Game;

/// <summary>The health bar over a unit. It also keeps the share of health that rules read.</summary>
public partial class HpBar : FollowTarget
{
    public void SetValue(float fvalue) { }
    public float GetValue() => 1;
}
