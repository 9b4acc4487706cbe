namespace Game;

/// <summary>Receives each reply that changes goods. <see cref="Receive"/> must not subscribe or unsubscribe anything, as the list is being read.</summary>
public interface IGoodsDataSubscribe
{
    void Receive(jGoodsData data);
}
