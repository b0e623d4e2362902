namespace Wrenfold.Extensions;

public sealed partial class BottomMenu
{
    /// <summary>Somebody who waits in the tray and knows where it belongs.</summary>
    public interface IMenuLayoutElement
    {
        /// <summary>How it stands in its place.</summary>
        Vector2 GetOffsetInMenu();

        string GetGroupString();
    }

    /// <summary>One place for each child of the row, side by side around its middle.</summary>
    public sealed class MenuLayout
    {
        public sealed class MenuEntry
        {
            /// <summary>Where the place is along the row.</summary>
            public float localOffset;
            public SceneObject? gameObject;
            internal bool isWalking;
        }

        readonly List<MenuEntry> entrys = [];

        public List<MenuEntry> Entrys => entrys;

        /// <summary>Gives every child a place, and returns where the next one would be.</summary>
        public float Update(Transform parent, float spaceBetwenObjects, int maxNumberOfObjects)
        {
            for (var i = entrys.Count - 1; i >= 0; i--)
                if (entrys[i].gameObject.Live()?.Transform.Parent != parent) entrys.RemoveAt(i);
            for (var i = 0; i < parent.Children.Count; i++)
            {
                if (i == entrys.Count) entrys.Add(new());
                entrys[i].gameObject = parent.Children[i].Object;
            }
            return CalculateEntrys(entrys, spaceBetwenObjects, maxNumberOfObjects);
        }

        /// <summary>Those beyond the greatest number stay where they are.</summary>
        public static float CalculateEntrys(List<MenuEntry> entrys, float spaceBetwenObjects, int maxNumberOfObjects)
        {
            var count = Math.Min(maxNumberOfObjects, entrys.Count);
            for (var i = 0; i < count; i++) entrys[i].localOffset = spaceBetwenObjects * (1 - count + 2 * i) / 2;
            return spaceBetwenObjects * (count + 1) / 2;
        }

        public MenuEntry? GetMenuEntry(SceneObject target)
        {
            foreach (var entry in entrys)
                if (entry.gameObject == target) return entry;
            return null;
        }
    }
}
