/*
 * Holds the month event's data, null until something sets it.
 */
namespace Game;

sealed partial class Mine
{
    public dPlayPayEventData? playPayEventData;
    public JsonPlayPayEventRewData? playPayEventRewData;
}
