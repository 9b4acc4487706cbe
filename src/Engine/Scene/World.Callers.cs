using System.Reflection;

namespace Engine;

public static partial class World
{
    /// <summary>The components that override one of the methods called each frame, in the order in which they are called.</summary>
    sealed class Callers(string method, Action<Component> call)
    {
        static readonly Dictionary<(Type, string), bool> Overrides = [];
        readonly List<Component> list = [];
        bool calling, isUnsorted;

        public void Add(Component component)
        {
            if (!IsOverridden(component.GetType()))
                return;
            var at = list.Count;
            while (at > 0 && list[at - 1] is { } before && before.Orders.Frame > component.Orders.Frame)
                at--;
            // During the calls a new component is added at the end and sorted in afterwards. It isn't called in this frame anyway.
            list.Insert(calling ? list.Count : at, component);
            isUnsorted |= calling && at != list.Count - 1;
        }

        public void Remove(Component component)
        {
            if (calling)
                isUnsorted = true;
            else
                list.Remove(component);
        }

        public void Call(int now)
        {
            calling = true;
            for (var i = 0; i < list.Count; i++)
            {
                var component = list[i];
                // Components that were shown during this step wait for the next frame.
                if (!component.shown || component.shownIn == now || component.IsRemoved)
                    continue;
                World.Call(component, call);
            }
            calling = false;
            if (!isUnsorted)
                return;
            isUnsorted = false;
            list.RemoveAll(component => component.IsRemoved);
            list.Sort((a, b) => (a.Orders.Frame, a.order).CompareTo((b.Orders.Frame, b.order)));
        }

        bool IsOverridden(Type type)
        {
            if (Overrides.TryGetValue((type, method), out var known))
                return known;
            var declaration = type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic)!;
            var isOverridden = declaration.DeclaringType != typeof(Component);
            Overrides[(type, method)] = isOverridden;
            return isOverridden;
        }
    }
}
