namespace Wrenfold.Engine;

/// <summary>
/// Plain buttons over everything, for tests and benches: whoever wants one asks for it in each frame, and hears in the
/// answer whether it was tapped.
/// </summary>
public static class TestButtons
{
    sealed class Entry(ButtonElement button, LabelElement label)
    {
        internal readonly ButtonElement Button = button;
        internal readonly LabelElement Label = label;
        internal bool WasClicked;
    }

    static readonly List<Entry> entries = [];
    static Canvas? canvas;
    static int used;

    /// <param name="place">In pixels from the upper left corner of the window.</param>
    public static bool Show(Rect place, string text)
    {
        if (used == entries.Count) entries.Add(Make());
        var entry = entries[used++];
        var layout = (LayoutRect)entry.Button.Transform;
        layout.Size = place.Size;
        layout.Place = new(place.X, -place.Y);
        entry.Label.Text = text;
        entry.Button.Object.Active = true;
        var clicked = entry.WasClicked;
        entry.WasClicked = false;
        return clicked;
    }

    /// <summary>Hides those that nobody asked for in the last frame.</summary>
    internal static void BeginFrame()
    {
        for (var i = used; i < entries.Count; i++) entries[i].Button.Object.Active = false;
        used = 0;
    }

    internal static void Reset()
    {
        entries.Clear();
        canvas = null;
        used = 0;
    }

    static Entry Make()
    {
        if (canvas.Live() == null)
        {
            var top = new SceneObject("Test buttons") { NeverSaved = true };
            Scenes.KeepAlive(top);
            canvas = top.Add<Canvas>();
            canvas.SortingOrder = short.MaxValue;
            canvas.LeastSize = Vector2.Zero;
        }
        var picture = new SceneObject("button", canvas!.Object).Add<PictureElement>();
        picture.Layout.LowAnchor = picture.Layout.HighAnchor = picture.Layout.Pivot = new(0, 1);
        picture.Color = new(0.2f, 0.2f, 0.25f, 0.9f);
        var label = new SceneObject("text", picture.Object).Add<LabelElement>();
        label.Layout.Fill(4);
        var entry = new Entry(picture.Object.Add<ButtonElement>(), label);
        entry.Button.Clicked += () => entry.WasClicked = true;
        return entry;
    }
}
