namespace Game;

/// <summary>A countdown; <c>ID</c> is <c>TYPE</c> x 10000 + <c>NUM</c>.</summary>
public class sLimitTimeData
{
    public int ID, TYPE, NUM;
    public DateTime LimitTime;
}
