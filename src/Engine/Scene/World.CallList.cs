using System.Reflection;

namespace Engine;

public static partial class World
{
    /// <summary>The components that override one of the methods called each frame, in the order in which they are called.</summary>
    sealed class CallList(string method, Action<Component> call)
    {
        static readonly Dictionary<(Type, string), bool> Overrides = [];
        readonly List<Component> list = [];
        bool isCalling;

        /// <summary>Whether the list holds removed components or isn't sorted, because it was changed during the calls.</summary>
        bool needsTidying;

        public void Add(Component component)
        {
            if (!IsOverridden(component.GetType()))
                return;
            var index = list.Count;
            while (index > 0 && list[index - 1].Orders.Frame > component.Orders.Frame)
                index--;
            if (isCalling && index < list.Count)
            {
                // Sorted in after the calls, because the loop must not lose its place. The component isn't called in this round anyway.
                index = list.Count;
                needsTidying = true;
            }
            list.Insert(index, component);
        }

        public void Remove(Component component)
        {
            if (isCalling)
                needsTidying = true;
            else
                list.Remove(component);
        }

        public void CallAll()
        {
            round++;
            var currentRound = round;
            isCalling = true;
            for (var i = 0; i < list.Count; i++)
            {
                var component = list[i];
                // Components that were shown during this step wait for the next frame.
                if (!component.shown || component.shownInRound == currentRound || component.IsRemoved)
                    continue;
                World.Call(component, call);
            }
            isCalling = false;
            if (!needsTidying)
                return;
            needsTidying = false;
            list.RemoveAll(component => component.IsRemoved);
            list.Sort((a, b) => (a.Orders.Frame, a.creationOrder).CompareTo((b.Orders.Frame, b.creationOrder)));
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
