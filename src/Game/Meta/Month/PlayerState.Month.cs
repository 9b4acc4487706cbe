namespace Game;

sealed partial class PlayerState
{
    public dPlayPayEventData? playPayEventData;
    public JsonPlayPayEventRewData? playPayEventRewData;
}
