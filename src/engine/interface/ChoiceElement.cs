namespace Wrenfold.Engine;

/// <summary>One of several texts. A tap opens the list of them, a tap in it chooses.</summary>
public sealed class ChoiceElement : Behaviour, ITakeClicks
{
    const int MostLines = 8;

    int chosen;
    SceneObject? list;

    public List<string> Options = [];

    /// <summary>Shows what is chosen.</summary>
    public LabelElement? Label;

    public event Action<int>? Chose;

    /// <summary>The number of the option, from 0 on.</summary>
    [Stored]
    public int Chosen
    {
        get => chosen;
        set
        {
            // A save may set it before it fills the options.
            value = Math.Clamp(value, 0, Options.Count > 0 ? Options.Count - 1 : int.MaxValue);
            var isNew = chosen != value;
            chosen = value;
            Show();
            if (isNew) Chose?.Invoke(value);
        }
    }

    /// <summary>Takes other options, and chooses the first without telling anybody.</summary>
    public void Fill(IEnumerable<string> options)
    {
        Options.Clear();
        Options.AddRange(options);
        chosen = 0;
        Show();
    }

    protected internal override void Created() => Show();

    protected internal override void SwitchedOff() => Close();

    void ITakeClicks.Clicked(Touch touch)
    {
        if (list.Live() == null) Open();
    }

    void Show()
    {
        if (Label.Live() is { } label) label.Text = chosen < Options.Count ? Options[chosen] : "";
    }

    void Open()
    {
        if (Options.Count == 0 || Canvas.Of(Transform) is not { } canvas) return;
        var own = (LayoutRect)Transform;
        var lines = Math.Min(Options.Count, MostLines);
        // Last on the canvas, it lies over everything else there. A tap beside the options only closes it.
        var cover = Make<PictureElement>("list", canvas.Object, default);
        cover.Layout.Fill();
        cover.Color = Color.Clear;
        list = cover.Object;
        list.Add<ButtonElement>().Clicked += Close;
        var view = Make<PictureElement>("view", list, new(own.Size.X, own.Size.Y * lines)).Object.Add<ScrollView>();
        view.Layout.Pivot = new(0.5f, 1);
        view.Transform.Position = own.PointAt(new(0.5f, 0));

        view.Content = Make<PictureElement>("options", view.Object, new(own.Size.X, own.Size.Y * Options.Count)).Layout;
        view.Content.Object.Add<ColumnLayout>();
        for (var i = 0; i < Options.Count; i++) AddLine(i, view.Content.Object, own.Size);
        view.Position = new(0, 1 - (float)chosen / Options.Count);
    }

    void AddLine(int number, SceneObject under, Vector2 size)
    {
        var line = Make<PictureElement>(Options[number], under, size);
        line.Color = number == chosen ? new(0.8f, 0.9f, 1) : Color.White;
        line.Object.Add<ButtonElement>().Clicked += () =>
        {
            Close();
            Chosen = number;
        };
        var text = Make<LabelElement>("text", line.Object, size * 0.9f);
        text.Text = Options[number];
        text.FontSize = size.Y * 0.6f;
        text.Color = Color.Black;
    }

    void Close()
    {
        list.Live()?.Remove();
        list = null;
    }

    static T Make<T>(string name, SceneObject under, Vector2 size) where T : Element
    {
        var made = new SceneObject(name, under).Add<T>();
        made.Object.NeverSaved = true;
        made.Layout.Size = size;
        return made;
    }
}
