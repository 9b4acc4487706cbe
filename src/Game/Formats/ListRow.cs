using Engine;

namespace Game;

/// <summary>A row of a recycled list. It holds what its cell shows and has no reference to a screen.</summary>
public abstract class ListRow : IRow
{
    public int m_Index;

    int IRow.Index
    {
        get => m_Index;
        set => m_Index = value;
    }
}
