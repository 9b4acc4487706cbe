namespace Game;

/// <summary>Hears what a reply changed. It must not subscribe or unsubscribe anybody meanwhile.</summary>
public interface IGoodsDataSubscribe
{
    void Receive(jGoodsData data);
}
