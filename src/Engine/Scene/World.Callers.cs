using System.Reflection;

namespace Engine;

public static partial class World
{
    /// <summary>The components that have one of the calls of a frame, in the order in which they get it.</summary>
    sealed class Callers(string method, Action<Component> call)
    {
        static readonly Dictionary<(Type, string), bool> Overrides = [];
        readonly List<Component> list = [];
        bool calling, gaps;

        public void Add(Component component)
        {
            if (!Has(component.GetType()))
                return;
            var at = list.Count;
            while (at > 0 && list[at - 1] is { } before && before.Orders.Frame > component.Orders.Frame)
                at--;
            // While the list is walked, a newcomer goes to its end; it isn't called in this frame anyway.
            list.Insert(calling ? list.Count : at, component);
            gaps |= calling && at != list.Count - 1;
        }

        public void Remove(Component component)
        {
            if (calling)
                gaps = true;
            else
                list.Remove(component);
        }

        public void Call(int now)
        {
            calling = true;
            for (var i = 0; i < list.Count; i++)
            {
                var component = list[i];
                // What was shown during this step waits for the next frame.
                if (!component.shown || component.shownIn == now || component.IsRemoved)
                    continue;
                World.Call(component, call);
            }
            calling = false;
            if (!gaps)
                return;
            gaps = false;
            list.RemoveAll(component => component.IsRemoved);
            list.Sort((a, b) => (a.Orders.Frame, a.order).CompareTo((b.Orders.Frame, b.order)));
        }

        bool Has(Type type)
        {
            if (!Overrides.TryGetValue((type, method), out var has))
                Overrides[(type, method)] = has = type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
            return has;
        }
    }
}
