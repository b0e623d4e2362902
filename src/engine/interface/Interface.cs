namespace Wrenfold.Engine;

/// <summary>The layer of buttons and panels above the world: which finger is on what.</summary>
public static class Interface
{
    /// <summary>How far a finger moves before it pulls at something, in shares of the window's height. A child's finger rolls that much in a tap.</summary>
    const float PullAfter = 0.03f;

    /// <summary>A finger that came down on an element, or on a thing of the world that hears of fingers itself, and who hears of it until it is gone.</summary>
    sealed class Press
    {
        internal int Id;
        internal Element? Element;
        internal SceneObject? Pressed, Clicked, Pulled;
        internal bool IsInside, IsPulling, HasEnded;
        internal bool IsOnElement => Element is not null;
        internal Vector2 Begin, Place, Movement;
    }

    static readonly List<Press> presses = [];
    static readonly Stack<Press> spare = [];
    static readonly List<Hit> hits = [];

    /// <summary>Whether a finger came down on an element, so that the world does not see it.</summary>
    public static bool IsOver(int pointerId) => Find(pointerId) is { IsOnElement: true };

    /// <summary>A thing of the world has taken a finger: what lies behind it hears no more of that one.</summary>
    public static void Give(int pointerId, SceneObject taker)
    {
        if (Find(pointerId) is { IsOnElement: false } press && press.Pressed != taker) End(press, press.Place, isClick: false);
    }

    /// <summary>Whether a finger has just come down beside a panel: on the world, or on a button that the panel leaves free.</summary>
    public static bool IsBeside(SceneObject panel)
    {
        foreach (var pointer in Input.Pointers)
            if (pointer.Phase == PointerPhase.Began && !(Find(pointer.Id)?.Element.Live() is { } element && IsAtOrBelow(element, panel))) return true;
        return false;
    }

    /// <summary>The front-most element at a point of the window that takes touches.</summary>
    public static Element? ElementAt(Vector2 screen)
    {
        var world = DrawOrder.Update();
        return ElementAt(DrawOrder.Above, screen) ?? ElementAt(world, screen);
    }

    static Element? ElementAt(List<Display> displays, Vector2 screen)
    {
        for (var i = displays.Count - 1; i >= 0; i--)
            if (displays[i] is Element element && element.IsUnder(screen)) return element;
        return null;
    }

    static Press? Find(int id)
    {
        foreach (var press in presses)
            if (press.Id == id) return press;
        return null;
    }

    /// <summary>Brings all canvases and layouts up to date. It happens by itself before touches and before each picture.</summary>
    public static void Arrange()
    {
        Canvas.FitAll();
        Arranger.ArrangeAll();
    }

    internal static void Step()
    {
        TestButtons.BeginFrame();
        DropEnded();
        if (Input.Pointers.Length == 0 && presses.Count == 0) return;
        Arrange();
        foreach (var pointer in Input.Pointers)
        {
            if (pointer.Phase == PointerPhase.Began) Begin(pointer);
            else if (Find(pointer.Id) is not { } press) continue;
            else if (pointer.HasEnded) End(press, pointer.Place, isClick: pointer.Phase == PointerPhase.Ended);
            else if (pointer.Phase == PointerPhase.Moved) Move(press, pointer.Place);
        }
    }

    /// <summary>Forgets fingers that are gone, also those that the input no longer tells of.</summary>
    static void DropEnded()
    {
        for (var i = presses.Count - 1; i >= 0; i--)
        {
            var press = presses[i];
            if (!press.HasEnded && !IsDown(press.Id)) End(press, press.Place, isClick: false);
            if (!press.HasEnded) continue;
            presses.RemoveAt(i);
            (press.Element, press.Pressed, press.Clicked, press.Pulled) = (null, null, null, null);
            spare.Push(press);
        }
    }

    static bool IsDown(int id)
    {
        foreach (var pointer in Input.Pointers)
            if (pointer.Id == id && pointer.Phase != PointerPhase.Began) return true;
        return false;
    }

    static void Begin(in Pointer pointer)
    {
        var element = ElementAt(pointer.Place);
        var pressed = element == null ? ListenerAt(pointer.Place) : Above<ITakePresses>(element);
        if (element == null && pressed == null) return;
        var press = spare.TryPop(out var used) ? used : new();
        (press.Id, press.Begin, press.Place, press.Movement) = (pointer.Id, pointer.Place, pointer.Place, default);
        press.Element = element;
        press.IsInside = element != null;
        press.IsPulling = press.HasEnded = false;
        press.Pressed = pressed;
        press.Clicked = Above<ITakeClicks>(element);
        press.Pulled = Above<ITakePulls>(element);
        presses.Add(press);
        Tell<ITakePulls>(press.Pulled, press, static (one, touch) => one.Held(touch));
        Tell<ITakePresses>(press.Pressed, press, static (one, touch) => one.Pressed(touch));
    }

    static void Move(Press press, Vector2 place)
    {
        (press.Place, press.Movement) = (place, place - press.Place);
        if (press.IsInside && press.Pressed.Live() is { } pressed && (ElementAt(place) is not { } element || !IsAtOrBelow(element, pressed))) Leave(press);
        if (press.Pulled.Live() is not { } pulled) return;
        if (!press.IsPulling)
        {
            if ((place - press.Begin).Length() < PullAfter * Screen.Height) return;
            press.IsPulling = true;
            press.Movement = place - press.Begin;
            // What is pulled along with the list that it stands in was not meant.
            if (press.Clicked != pulled) press.Clicked = null;
            if (press.IsInside && press.Pressed != pulled) Leave(press);
        }
        Tell<ITakePulls>(pulled, press, static (one, touch) => one.Pulled(touch));
    }

    static void Leave(Press press)
    {
        press.IsInside = false;
        Tell<ITakePresses>(press.Pressed, press, static (one, touch) => one.Left(touch));
    }

    static void End(Press press, Vector2 place, bool isClick)
    {
        (press.Place, press.Movement, press.HasEnded) = (place, place - press.Place, true);
        var clicked = isClick && press.Clicked.Live() is { IsShown: true } aim && ElementAt(place) is { } element && Above<ITakeClicks>(element) == aim ? aim : null;
        Tell<ITakePresses>(press.Pressed, press, static (one, touch) => one.Released(touch));
        if (press.IsPulling) Tell<ITakePulls>(press.Pulled, press, static (one, touch) => one.LetGo(touch));
        Tell<ITakeClicks>(clicked, press, static (one, touch) => one.Clicked(touch));
    }

    /// <summary>The nearest object, from an element upwards, that hears of something.</summary>
    static SceneObject? Above<T>(Element? element) where T : class
    {
        for (var at = element?.Object; at != null; at = at.Parent)
            if (Hears<T>(at)) return at;
        return null;
    }

    /// <summary>The nearest thing of the world under a finger that hears of it beside the game's own way with fingers.</summary>
    static SceneObject? ListenerAt(Vector2 screen)
    {
        if (Cameras.Main is not { } camera) return null;
        Probe.Point(hits, camera.ScreenToWorld(screen).Flat());
        foreach (var hit in hits)
            if (Hears<ITakePresses>(hit.Object!)) return hit.Object;
        return null;
    }

    static bool Hears<T>(SceneObject thing) where T : class
    {
        foreach (var part in thing.Parts)
            if (part is T and not Behaviour { IsOn: false }) return true;
        return false;
    }

    static bool IsAtOrBelow(Element element, SceneObject above)
    {
        for (var at = element.Object; at != null; at = at.Parent)
            if (at == above) return true;
        return false;
    }

    static void Tell<T>(SceneObject? thing, Press press, Action<T, Touch> notice) where T : class
    {
        if (thing.Live() is not { } heard) return;
        for (var i = 0; i < heard.PartCount; i++)
        {
            if (heard.Part(i) is not T part) continue;
            try
            {
                notice(part, new(press.Id, press.Place, press.Movement));
            }
            catch (Exception error)
            {
                Log.Exception(error, part);
            }
        }
    }

    internal static void Reset()
    {
        presses.Clear();
        TestButtons.Reset();
    }
}
