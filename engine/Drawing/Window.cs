using Silk.NET.OpenGL;
using SkiaSharp;
using SDL;
using static SDL.SDL3;

namespace Diorama;

/// <summary>The window on the monitor. The logical screen is fitted into it; what is left over stays black.</summary>
internal sealed unsafe class Window : IDisposable
{
    private const string sizeKey = "diorama.window.size", fullScreenKey = "diorama.window.fullscreen";

    /// <summary>No finger presses again so soon, in nanoseconds.</summary>
    private const ulong soonest = 80_000_000;

    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* context;
    private SDL_Window* backRoom;
    private SDL_GLContextState* backContext;
    private readonly bool remembers;
    private readonly HashSet<SDLButton> pressedButtons = [];
    private SDL_MouseButtonEvent lastPress;
    private int fetch, lastRelease;

    public Window(string title, (int Width, int Height)? size, bool isHidden = false, string icon = "")
    {
        Check(SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO));
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        // Children do not click first to wake a window.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        // Whatever has depth is drawn elsewhere and only laid into the window.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);

        SDL_Rect monitor, free;
        uint display = (uint)SDL_GetPrimaryDisplay();
        if (!SDL_GetDisplayBounds((SDL_DisplayID)display, &monitor)) monitor = new() { w = 1280, h = 720 };
        if (!SDL_GetDisplayUsableBounds((SDL_DisplayID)display, &free)) free = monitor;
        remembers = size == null && !isHidden;
        if (size == null) Screen.Settle(monitor.w / (float)monitor.h);
        // Large, but with room for the title and the system's own bars.
        float height = Math.Min(free.h * .88f, free.w * .94f / Screen.Aspect);
        var (w, h) = size ?? Remembered(monitor, free.w, free.h) ?? ((int)(height * Screen.Aspect), (int)height);

        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (remembers && StoredSettings.GetInt(fullScreenKey) == 1) flags |= SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;
        if (isHidden) flags |= SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        window = SDL_CreateWindow(title, w, h, flags);
        Check(window != null);
        SDL_SetWindowMinimumSize(window, 320, 200);
        if (icon != "") Wear(Picture.Load(icon));
        context = SDL_GL_CreateContext(window);
        Check(context != null);
        Gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
        Measure();
    }

    /// <summary>Systems want their icons square.</summary>
    private void Wear(Picture icon)
    {
        int side = Math.Max(icon.Width, icon.Height);
        using var square = new SKBitmap(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using (var canvas = new SKCanvas(square)) canvas.DrawBitmap(icon.Pixels, (side - icon.Width) / 2f, (side - icon.Height) / 2f, new SKSamplingOptions());
        var surface = SDL_CreateSurfaceFrom(side, side, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, square.GetPixels(), square.RowBytes);
        if (surface == null) return;
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }

    public GL Gl { get; }

    /// <summary>Makes a place to draw that is never seen; false where there can be none.</summary>
    public bool OpenBackRoom()
    {
        backRoom = SDL_CreateWindow("", 64, 64, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        if (backRoom != null) backContext = SDL_GL_CreateContext(backRoom);
        Check(SDL_GL_MakeCurrent(window, context));
        return backContext != null;
    }

    /// <summary>For another thread, which has to leave it before the window closes.</summary>
    public GL EnterBackRoom()
    {
        Check(SDL_GL_MakeCurrent(backRoom, backContext));
        return GL.GetApi(name => SDL_GL_GetProcAddress(name));
    }

    public void LeaveBackRoom() => SDL_GL_MakeCurrent(null, null);

    public int Width { get; private set; }
    public int Height { get; private set; }
    public Plate Plate { get; private set; } = null!;
    public bool HasFocus { get; private set; } = true;
    public bool IsHidden { get; private set; }
    public bool IsClosing { get; private set; }

    /// <summary>The part of the window that shows the picture, in pixels from its lower left.</summary>
    public (int X, int Y, int Width, int Height) Stage
    {
        get
        {
            int width = Math.Min(Width, (int)MathF.Round(Height * Screen.Aspect)), height = Math.Min(Height, (int)MathF.Round(Width / Screen.Aspect));
            return ((Width - width) / 2, (Height - height) / 2, Math.Max(1, width), Math.Max(1, height));
        }
    }

    public bool IsFullScreen => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;

    /// <summary>Pictures wait for the monitor; false if it does not tell when it is ready.</summary>
    public bool WaitForMonitor(bool on) => SDL_GL_SetSwapInterval(on ? 1 : 0) && on;

    public void Show() => SDL_GL_SwapWindow(window);
    public void Hide() => SDL_HideWindow(window);

    /// <summary>Passes on what hands and system did since the last picture.</summary>
    public void Listen()
    {
        SDL_Event e;
        fetch++;
        while (SDL_PollEvent(&e)) Hear(e);
        bool writes = TextInput.Current != null;
        if (writes != SDL_TextInputActive(window))
        {
            if (writes) SDL_StartTextInput(window);
            else SDL_StopTextInput(window);
        }
    }

    public void SwitchFullScreen()
    {
        bool on = !IsFullScreen;
        if (!SDL_SetWindowFullscreen(window, on)) Log.Warning($"The window cannot fill the screen: {SDL_GetError()}");
        else if (remembers) StoredSettings.SetInt(fullScreenKey, on ? 1 : 0);
    }

    private void Hear(SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                IsClosing = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_RESIZED:
                Measure();
                Remember();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                HasFocus = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                HasFocus = false;
                pressedButtons.Clear();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WINDOW_HIDDEN:
                IsHidden = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_SHOWN or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                IsHidden = false;
                break;
            // Small hands press the whole mouse: any of its buttons is the finger, and all together are one.
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
                if (IsEcho(e.button)) break;
                lastPress = e.button;
                if (pressedButtons.Add(e.button.Button) && pressedButtons.Count == 1 && IsOnStage(e.button.x, e.button.y))
                    InputFeed.Down(PointAt(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                lastRelease = fetch;
                if (pressedButtons.Remove(e.button.Button) && pressedButtons.Count == 0) InputFeed.Up(PointAt(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                InputFeed.Move(PointAt(e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                InputFeed.Wheel(PointAt(e.wheel.mouse_x, e.wheel.mouse_y), e.wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                if (IsOnStage(Across(e.tfinger), Down(e.tfinger))) InputFeed.Down(PointAt(Across(e.tfinger), Down(e.tfinger)), FingerOf(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                InputFeed.Move(PointAt(Across(e.tfinger), Down(e.tfinger)), FingerOf(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                InputFeed.Up(PointAt(Across(e.tfinger), Down(e.tfinger)), FingerOf(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                if (!e.key.repeat && (e.key.key == SDL_Keycode.SDLK_F11
                    || (e.key.key == SDL_Keycode.SDLK_RETURN && (e.key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0))) SwitchFullScreen();
                // A key that is held is pressed once, unless somebody writes.
                else if ((!e.key.repeat || SDL_TextInputActive(window)) && SDL_GetKeyName(e.key.key) is { Length: > 0 } pressed) InputFeed.KeyDown(pressed);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                if (SDL_GetKeyName(e.key.key) is { Length: > 0 } released) InputFeed.KeyUp(released);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                if (e.text.GetText() is { Length: > 0 } text) InputFeed.Write(text);
                break;
        }
    }

    /// <summary>
    /// Some window managers hold a short click back and hand it on, and then it arrives twice. Events bear the time at which they were fetched:
    /// where pictures take long, the second press comes late, but with the release of the first or right after it.
    /// </summary>
    private bool IsEcho(in SDL_MouseButtonEvent press) =>
        press.Button == lastPress.Button && press.x == lastPress.x && press.y == lastPress.y
        && (press.timestamp - lastPress.timestamp < soonest || fetch - lastRelease <= 1);

    // Fingers of a touch screen come as shares of the window; they get numbers beside the mouse's.
    private float Across(SDL_TouchFingerEvent finger) => finger.x * Width / Density;
    private float Down(SDL_TouchFingerEvent finger) => finger.y * Height / Density;
    private static int FingerOf(SDL_TouchFingerEvent finger) => 1 + (int)((ulong)finger.fingerID % 1_000_000);

    private float Density => Math.Max(.1f, SDL_GetWindowPixelDensity(window));

    /// <summary>The point of the logical screen under a point of the window.</summary>
    private Vector2 PointAt(float x, float y)
    {
        var stage = Stage;
        return new Vector2(x * Density - stage.X, Height - y * Density - stage.Y) * (Screen.Height / stage.Height);
    }

    private bool IsOnStage(float x, float y)
    {
        var point = PointAt(x, y);
        return point.X >= 0 && point.Y >= 0 && point.X <= Screen.Width && point.Y <= Screen.Height;
    }

    private void Measure()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        (Width, Height) = (Math.Max(1, width), Math.Max(1, height));
        Plate = Plate.Window(Gl, Width, Height);
    }

    private void Remember()
    {
        if (!remembers || IsFullScreen || (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0) return;
        int width, height;
        SDL_Rect monitor;
        if (!SDL_GetDisplayBounds(SDL_GetDisplayForWindow(window), &monitor)) return;
        SDL_GetWindowSize(window, &width, &height);
        StoredSettings.SetText(SizeKeyOf(monitor), $"{width}x{height}");
    }

    /// <summary>Each monitor has a size of its own: a small one does not shrink the window on the large one.</summary>
    private static string SizeKeyOf(SDL_Rect monitor) => $"{sizeKey}.{monitor.w}x{monitor.h}";

    /// <summary>None that has no room today.</summary>
    private static (int, int)? Remembered(SDL_Rect monitor, int widest, int highest)
    {
        string[] words = StoredSettings.GetText(SizeKeyOf(monitor)).Split('x');
        return words.Length == 2 && int.TryParse(words[0], out int width) && int.TryParse(words[1], out int height) && width >= 320 && width <= widest
            && height >= 200 && height <= highest
            ? (width, height)
            : null;
    }

    public void Dispose()
    {
        if (backContext != null) SDL_GL_DestroyContext(backContext);
        if (backRoom != null) SDL_DestroyWindow(backRoom);
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    private static void Check(bool fine)
    {
        if (!fine) throw new NoWindowException($"No window can be opened: {SDL_GetError()}");
    }
}

/// <summary>This machine has no screen, or nothing that can draw on it.</summary>
internal sealed unsafe class NoWindowException(string message) : Exception(message)
{
    /// <summary>A box of the system's own, where there is at least a screen.</summary>
    public void Show(string title) => SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, Message, null);
}
