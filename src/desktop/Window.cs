using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Wrenfold.Desktop;

/// <summary>The window: a place to draw, fingers, keys, and whether anyone can see it.</summary>
sealed unsafe class Window : IDisposable
{
    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly GLDevice device;

    /// <summary>Logging out, or a terminal that closes, ends the game as a press on the window's cross does: with a save.</summary>
    readonly PosixSignalRegistration[] ends;

    static Action? lastWish;

    public Window(string title, WindowState wish, bool isHidden = false)
    {
        // A finger is a finger: it shall not come a second time as the mouse.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        // A press that brings the window to the front is meant for what it hits.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR")))
        {
            // Wayland cannot work without this folder, and its library would say so on standard error before X11 has its turn.
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11");
            // Nor is there a desktop that listens on a message bus, and a search for one takes long.
            SDL_setenv_unsafe("DBUS_SESSION_BUS_ADDRESS", "disabled:", 0);
        }
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new StartException($"No display to open a window on ({SDL_GetError()}).");

        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 0);
        const SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        window = isHidden ? CreateHidden(title, wish, flags) : SDL_CreateWindow(title, wish.Width, wish.Height, flags);
        if (window != null) context = SDL_GL_CreateContext(window);
        if (context == null) throw new StartException($"The graphics of this computer do not offer OpenGL 3.3 ({SDL_GetError()}).");
        KeepsPace = true;
        device = new(static name => SDL_GL_GetProcAddress(name));
        ends = [PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close), PosixSignalRegistration.Create(PosixSignal.SIGINT, Close), PosixSignalRegistration.Create(PosixSignal.SIGHUP, Close)];
    }

    /// <summary>Made for its place from the beginning: some window managers else forget where a maximised window returns to.</summary>
    static SDL_Window* CreateHidden(string title, WindowState wish, SDL_WindowFlags flags)
    {
        var wishes = SDL_CreateProperties();
        SDL_SetStringProperty(wishes, SDL_PROP_WINDOW_CREATE_TITLE_STRING, title);
        SDL_SetNumberProperty(wishes, SDL_PROP_WINDOW_CREATE_X_NUMBER, wish.X);
        SDL_SetNumberProperty(wishes, SDL_PROP_WINDOW_CREATE_Y_NUMBER, wish.Y);
        SDL_SetNumberProperty(wishes, SDL_PROP_WINDOW_CREATE_WIDTH_NUMBER, wish.Width);
        SDL_SetNumberProperty(wishes, SDL_PROP_WINDOW_CREATE_HEIGHT_NUMBER, wish.Height);
        SDL_SetNumberProperty(wishes, SDL_PROP_WINDOW_CREATE_FLAGS_NUMBER, (long)(flags | SDL_WindowFlags.SDL_WINDOW_HIDDEN));
        var window = SDL_CreateWindowWithProperties(wishes);
        SDL_DestroyProperties(wishes);
        return window;
    }

    /// <summary>Hidden or minimised: nobody sees it.</summary>
    public bool IsAway { get; private set; }

    public bool IsClosed { get; private set; }

    public void Close()
    {
        IsClosed = true;
        Screen.Window = null;
    }

    void Close(PosixSignalContext signal)
    {
        signal.Cancel = true;
        Close();
    }

    /// <summary>A log-out may take away the whole screen first. The library that draws on it then ends the program, but does this before.</summary>
    public static void BeforeScreenIsLost(Action wish)
    {
        if (SDL_GetCurrentVideoDriver() != "x11") return;
        lastWish = wish;
        WhenScreenIsLost(&Lose);
    }

    [UnmanagedCallersOnly]
    static int Lose(nint screen)
    {
        lastWish!();
        return 0;
    }

    [DllImport("libX11.so.6", EntryPoint = "XSetIOErrorHandler")]
    static extern nint WhenScreenIsLost(delegate* unmanaged<nint, int> handler);

    /// <summary>Draws something that nobody sees: drivers make ready only then what the first picture would else wait for.</summary>
    public void Prepare(Batcher unseen) => device.Draw(DrawTarget.Window, new(0, 0, 1, 1), Matrix3x2.Identity, unseen);

    /// <summary>From now on the world is drawn here.</summary>
    public void ShowWorld()
    {
        GraphicsDevice.Current = device;
        Measure();
    }

    /// <summary>Waits with each picture until the screen is ready for it.</summary>
    public bool KeepsPace
    {
        set => SDL_GL_SetSwapInterval(value ? 1 : 0);
    }

    /// <summary>Shows what was drawn.</summary>
    public void Show()
    {
        if (!IsHidden) SDL_GL_SwapWindow(window);
    }

    bool IsHidden => SDL_GetWindowFlags(window).HasFlag(SDL_WindowFlags.SDL_WINDOW_HIDDEN);

    /// <summary>Shows a hidden window. A desktop that places windows itself still gives it this size and shape.</summary>
    public void Appear(WindowState state)
    {
        Screen.Window = state;
        SDL_SetWindowSize(window, state.Width, state.Height);
        SDL_SetWindowPosition(window, state.X, state.Y);
        if (state.Shape.HasFlag(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED)) SDL_MaximizeWindow(window);
        if (state.Shape.HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN)) SDL_SetWindowFullscreen(window, true);
        if (state.Shape.HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) SDL_MinimizeWindow(window);
        SDL_ShowWindow(window);
        SDL_SyncWindow(window);
        Measure();
    }

    /// <summary>Above all others, also those that come later.</summary>
    public bool IsOnTop
    {
        set => SDL_SetWindowAlwaysOnTop(window, value);
    }

    public void Hide() => SDL_HideWindow(window);

    /// <summary>Takes in what happened, waiting for it up to some milliseconds.</summary>
    public void TakeEvents(int wait)
    {
        SDL_Event happened;
        if (!SDL_WaitEventTimeout(&happened, wait)) return;
        do Take(happened);
        while (SDL_PollEvent(&happened));
    }

    void Take(in SDL_Event happened)
    {
        if (happened.Type is >= SDL_EventType.SDL_EVENT_WINDOW_FIRST and <= SDL_EventType.SDL_EVENT_WINDOW_LAST) Note();
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_TERMINATING:
                Close();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_HIDDEN or SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_DID_ENTER_BACKGROUND:
                IsAway = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_SHOWN or SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_DID_ENTER_FOREGROUND:
                IsAway = false;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                World.Focus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                World.Focus(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED:
                Measure();
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN when IsOnScreen(happened.tfinger):
                TakeFinger(happened.tfinger, PointerPhase.Began);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION when IsOnScreen(happened.tfinger):
                TakeFinger(happened.tfinger, PointerPhase.Moved);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP when IsOnScreen(happened.tfinger):
                TakeFinger(happened.tfinger, PointerPhase.Ended);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED when IsOnScreen(happened.tfinger):
                TakeFinger(happened.tfinger, PointerPhase.Cancelled);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                TakeMouse(happened.button.x, happened.button.y, PointerPhase.Began);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                TakeMouse(happened.button.x, happened.button.y, PointerPhase.Ended);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when (happened.motion.state & SDL_MouseButtonFlags.SDL_BUTTON_LMASK) != 0:
                TakeMouse(happened.motion.x, happened.motion.y, PointerPhase.Moved);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP when KeyOf(happened.key.key) is { } key:
                Input.Feed(key, happened.key.down);
                break;
        }
    }

    /// <summary>Fingers on the touch pad of a laptop move the mouse, and are no fingers on the picture.</summary>
    static bool IsOnScreen(in SDL_TouchFingerEvent finger) =>
        SDL_GetTouchDeviceType(finger.touchID) is not (SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_ABSOLUTE or SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_RELATIVE);

    static void TakeFinger(in SDL_TouchFingerEvent finger, PointerPhase phase) =>
        Input.Feed(new((int)finger.fingerID, phase, new(finger.x * Screen.Width, (1 - finger.y) * Screen.Height)));

    /// <summary>The mouse comes in the window's own measure, which on dense displays is coarser than pixels.</summary>
    void TakeMouse(float x, float y, PointerPhase phase)
    {
        var density = SDL_GetWindowPixelDensity(window);
        Input.Feed(new(Pointer.Mouse, phase, new(x * density, Screen.Height - y * density)));
    }

    static Key? KeyOf(SDL_Keycode key) => key switch
    {
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Back,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        _ => null,
    };

    void Measure()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        (Screen.Width, Screen.Height) = (Math.Max(1, width), Math.Max(1, height));
        Screen.DotsPerInch = 96 * Math.Max(1, SDL_GetWindowDisplayScale(window));
    }

    /// <summary>For the next place, which takes over from here.</summary>
    void Note()
    {
        if (IsClosed) return;
        var shape = SDL_GetWindowFlags(window) & WindowState.Shapes;
        if (shape != 0 && Screen.Window is { } known)
        {
            // A minimised window comes back as it was, also maximised.
            if (shape.HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) shape |= known.Shape;
            Screen.Window = OnItsDisplay(known) with { Shape = shape };
            return;
        }
        int x, y, width, height;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        Screen.Window = new(x, y, width, height, shape);
    }

    /// <summary>A maximised window may have moved to another display. It then returns to the middle of that one.</summary>
    WindowState OnItsDisplay(WindowState state)
    {
        var place = new SDL_Rect { x = state.X, y = state.Y, w = state.Width, h = state.Height };
        var display = SDL_GetDisplayForWindow(window);
        SDL_Rect bounds;
        if (SDL_GetDisplayForRect(&place) == display || !SDL_GetDisplayBounds(display, &bounds)) return state;
        return state with { X = bounds.x + (bounds.w - state.Width) / 2, Y = bounds.y + (bounds.h - state.Height) / 2 };
    }

    public void Dispose()
    {
        foreach (var end in ends) end.Dispose();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_Quit();
    }
}
