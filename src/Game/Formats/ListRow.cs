namespace Game;

/// <summary>A row of a recycled list. It knows what its cell shows and no screen.</summary>
public abstract class ListRow
{
    public int m_Index;

    /// <summary>The row's place in its list, kept by the list.</summary>
    public virtual int Index
    {
        get => m_Index;
        set => m_Index = value;
    }
}
