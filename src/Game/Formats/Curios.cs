namespace Game;

/// <summary>A kind of flying reward: what it gives, what it gives for an advertisement, and its weight in the draw.</summary>
public class sCurioData
{
    public int RewType, RewCnt, AdsRewCnt, RewRate;
}

/// <summary>A flying reward as the server sends it.</summary>
public class JsonCurioData : sCurioData;
