using Game;

namespace Server;

/// <summary>The banners of what runs now.</summary>
static class Events
{
    public static JsonEventData Running(DateTime now) => new() { items = [] };
}
