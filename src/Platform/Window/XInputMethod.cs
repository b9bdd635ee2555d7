namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using SDL;
using static SDL.SDL3;

/// <summary>
/// The input method of a desktop under X11, with which Korean, Japanese and Chinese are written. Each text field gets a connection of its
/// own. SDL would keep a single one: the game would crash once the input method has ended or was started anew, and the first letter after
/// a text that was left half composed would come raw.
/// </summary>
internal sealed unsafe partial class XInputMethod : IDisposable
{
    private const string Setting = "XMODIFIERS";
    private const int LongestText = 1024;

    private readonly InputQueue input;
    private readonly nint display;
    private readonly nint window;
    private readonly List<Rune> composed = [];
    private GCHandle self;
    private nint connection;
    private nint context;

    private XInputMethod(InputQueue input, nint display, nint window)
    {
        (this.input, this.display, this.window) = (input, display, window);
        self = GCHandle.Alloc(this);
        SDL_SetX11EventHook(&OnEvent, (nint)self);
    }

    /// <summary>What the desktop has set up, like "@im=ibus"; none without an input method.</summary>
    private static string? Chosen =>
        OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable(Setting) is { } setting && setting.Contains("@im=")
            ? setting
            : null;

    /// <summary>Starts SDL without a connection of its own. It still makes é of ´ and e.</summary>
    public static bool StartLibrary()
    {
        if (Chosen is not { } chosen)
            return SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);

        _ = SetVariable(Setting, "@im=local", 1);
        var isStarted = SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        _ = SetVariable(Setting, chosen, 1);
        return isStarted;
    }

    /// <summary>None where there is nothing to connect to, nor for windows of other systems, which SDL serves well.</summary>
    public static XInputMethod? Find(SDL_Window* window, InputQueue input)
    {
        if (Chosen == null)
            return null;

        var facts = SDL_GetWindowProperties(window);
        var display = SDL_GetPointerProperty(facts, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        return display == 0
            ? null
            : new XInputMethod(input, display, (nint)SDL_GetNumberProperty(facts, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0));
    }

    /// <summary>X11 takes over texts, such as titles of windows, in the letters that are set up for the program: those of English at first.</summary>
    public static void UseLettersOfPlayer(Action action)
    {
        if (!OperatingSystem.IsLinux())
        {
            action();
            return;
        }

        var locale = Marshal.PtrToStringUTF8(SetLocale(LettersOnly, null));
        _ = SetLocale(LettersOnly, "");
        action();
        _ = SetLocale(LettersOnly, locale);
    }

    /// <summary>Suggestions appear at this place in the window.</summary>
    public void Start(int x, int y)
    {
        Stop();
        UseLettersOfPlayer(() =>
        {
            _ = SetModifiers("");
            connection = Connect(display, 0, 0, 0);
        });
        if (connection == 0)
            return;

        var ended = new Callback((nint)self, &OnEnded);
        _ = SetValue(connection, Name("destroyCallback"u8), &ended, 0);
        context = CreateContext((short)x, (short)y);
        if (context == 0)
            Stop();
        else
            Focus(context);
    }

    /// <summary>What is still being composed is forgotten, even if the input method hands it over now.</summary>
    public void Stop()
    {
        composed.Clear();
        if (connection != 0)
            EventPause.Pump(); // one that has ended says so there, and would never answer
        if (context != 0)
        {
            Unfocus(context);
            DestroyContext(context);
        }

        if (connection != 0)
            _ = Disconnect(connection);
        connection = context = 0;
    }

    /// <summary>An input method serves one window at a time.</summary>
    public void FollowWindow(bool hasFocus)
    {
        if (context == 0)
            return;

        if (hasFocus)
            Focus(context);
        else
            Unfocus(context);
    }

    public void Dispose()
    {
        Stop();
        SDL_SetX11EventHook(null, 0);
        self.Free();
    }

    private nint CreateContext(short x, short y)
    {
        const int drawnHere = 0x402;
        const int drawnByItself = 0x408;
        var start = new Callback((nint)self, &OnStart);
        var draw = new Callback((nint)self, &OnDraw);
        var caret = new Callback((nint)self, &OnCaret);
        var done = new Callback((nint)self, &OnDone);
        var place = stackalloc short[] { x, y };
        var drawing = MakeList(
            0,
            Name("preeditStartCallback"u8),
            &start,
            Name("preeditDrawCallback"u8),
            &draw,
            Name("preeditCaretCallback"u8),
            &caret,
            Name("preeditDoneCallback"u8),
            &done,
            Name("spotLocation"u8),
            place,
            0
        );
        var made = Create(drawnHere);
        _ = Free(drawing);
        drawing = 0;
        return made != 0 ? made : Create(drawnByItself);

        nint Create(nint style) =>
            MakeContext(
                connection,
                Name("inputStyle"u8),
                style,
                Name("clientWindow"u8),
                window,
                Name("focusWindow"u8),
                window,
                drawing == 0 ? null : Name("preeditAttributes"u8),
                drawing,
                0
            );
    }

    /// <summary>Finished characters come as a key without a number.</summary>
    private void TakeText(KeyEvent* key)
    {
        _ = Filter(key, 0); // or the next key would come raw
        var letters = stackalloc byte[LongestText];
        nint symbol;
        int state;
        if (LookUp(context, key, letters, LongestText, &symbol, &state) is > 0 and <= LongestText and var length)
            input.Add(new InputEvent(InputKind.Text) { Text = Encoding.UTF8.GetString(letters, length) });
    }

    private void Compose(Change* change)
    {
        var text = change->Text;
        if (text != null && text->Letters == null && text->Length > 0)
            return; // only other colours

        var first = Math.Clamp(change->First, 0, composed.Count);
        composed.RemoveRange(first, Math.Clamp(change->Length, 0, composed.Count - first));
        if (text != null && text->Letters != null)
            composed.InsertRange(first, Marshal.PtrToStringUTF8((nint)text->Letters)!.EnumerateRunes());
        ShowComposed(change->Caret);
    }

    private void ShowComposed(int caret) =>
        input.Add(
            new InputEvent(InputKind.Composition)
            {
                Text = string.Concat(composed),
                Caret = composed.Take(caret).Sum(static letter => letter.Utf16SequenceLength),
            }
        );

    private static XInputMethod Of(nint self) => (XInputMethod)GCHandle.FromIntPtr(self).Target!;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool OnEvent(nint self, nint happened)
    {
        if (XTaps.IsRepeated(happened))
            return false;

        var key = (KeyEvent*)happened;
        if (key->Type != KeyEvent.Press || key->Number != 0 || Of(self).context == 0)
            return true;

        Of(self).TakeText(key);
        return false;
    }

    /// <summary>Connection and context are gone already.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnEnded(nint connection, nint self, void* nothing)
    {
        Of(self).connection = Of(self).context = 0;
        return 0;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnStart(nint context, nint self, void* nothing) => -1; // as long as it likes

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnDraw(nint context, nint self, void* change)
    {
        Of(self).Compose((Change*)change);
        return 0;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnCaret(nint context, nint self, void* move) => 0;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnDone(nint context, nint self, void* nothing)
    {
        Of(self).composed.Clear();
        Of(self).ShowComposed(0);
        return 0;
    }
}
