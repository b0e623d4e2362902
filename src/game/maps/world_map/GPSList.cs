namespace Wrenfold.Custom;

/// <summary>The list beside the map: all places that one can go to from here. Its entries close ranks when some are hidden.</summary>
public sealed class GPSList : Behaviour
{
    const int Columns = 3;
    const float Row = 0.32f, Cell = 1.75f, House = 1.15f;

    /// <summary>The picture of a place, made when the list is first looked at.</summary>
    public SceneObject? entry;
    public SpriteDisplay[] childs = [];
    public Vector3[] defaultPositions = [];
    public Vector2 defaultSliderSize;
    [Unsaved] GPSMapSlider? slider;
    [Unsaved] ContentMachine? listClickable;

    protected override void Created()
    {
        listClickable = Object.FirstAbove<ContentMachine>();
        slider = Object.FirstAbove<GPSMapSlider>();
        RoomChange.Hear(this, RoomChanged);
        if (childs.Length > 0) return;
        if (entry.Live() != null && GPSMap.instance.Live() is { } map) LayOut(map.Object.AllBelow<GPSMapGame>().FindAll(static place => place.CanBeVisited));
        childs = [.. Object.AllBelow<SpriteDisplay>(inactiveToo: true)];
        defaultPositions = [.. childs.Select(static child => child.Transform.LocalPosition)];
        defaultSliderSize = slider.Live()?.contentSize ?? default;
    }

    /// <summary>The first row at the upper edge.</summary>
    void LayOut(List<GPSMapGame> places)
    {
        var rows = (places.Count + Columns - 1) / Columns;
        if (slider.Live() is { } list) list.contentSize = new(Columns * Cell, rows * Cell);
        for (var i = 0; i < places.Count; i++)
        {
            var one = entry!.Copy(Object);
            one.NeverSaved = true;
            one.Transform.LocalPosition = new(Cell * (i % Columns - (Columns - 1) / 2f), Cell * ((rows - 1) / 2f - i / Columns), 0);
            one.First<GPSMapGameHandler>()!.freeGame = places[i];
            Show(places[i].House, one.Transform.Child("house")!);
        }
        if (slider.Live()?.content.Live() is { } content) slider!.TryToMove(content.Position with { Y = -2 * rows * Cell });
    }

    /// <summary>As large as fits.</summary>
    static void Show(Sprite? house, Transform place)
    {
        if (house.Live() is not { Local: var size }) return;
        var scale = House / MathF.Max(size.Width, size.Height);
        place.Object.First<SpriteDisplay>()!.Sprite = house;
        place.LocalScale = new(scale, scale, 1);
        place.LocalPosition = new(-size.Centre.X * scale, -size.Centre.Y * scale, 0);
    }

    void RoomChanged(WFGeneralGameManager.RoomInformations info)
    {
        if (info.RoomName != GPSMap.RoomName) Close();
    }

    public void Close() => listClickable.Live()?.Send("Close");

    public void UpdateSize(int hiddenCount)
    {
        if (slider.Live() is { } list) list.contentSize = defaultSliderSize - new Vector2(0, hiddenCount);
        for (var i = 0; i < childs.Length; i++)
            if (childs[i].Live() is { } child) child.Transform.LocalPosition = defaultPositions[i] - new Vector3(0, hiddenCount * Row, 0);
    }
}
