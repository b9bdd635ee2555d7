namespace Vorn.Tiel.Platform;

using System;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

/// <content>What libX11 and the C library bring. Those that take lists of names and values end with a zero, and keep the names.</content>
internal sealed unsafe partial class XInputMethod
{
    private const string X11 = "libX11.so.6";

    /// <summary>The part of the locale that says how letters are written.</summary>
    private const int LettersOnly = 0;

    /// <summary>Names stand in the program itself, so they stay where they are.</summary>
    private static byte* Name(ReadOnlySpan<byte> name) => (byte*)Unsafe.AsPointer(ref MemoryMarshal.GetReference(name));

    [DllImport("libc", EntryPoint = "setenv")]
    private static extern int SetVariable(string name, string value, int replaces);

    [DllImport("libc", EntryPoint = "setlocale")]
    private static extern nint SetLocale(int part, string? locale);

    [DllImport(X11, EntryPoint = "XSetLocaleModifiers")]
    private static extern nint SetModifiers(string modifiers);

    [DllImport(X11, EntryPoint = "XOpenIM")]
    private static extern nint Connect(nint display, nint settings, nint name, nint kind);

    [DllImport(X11, EntryPoint = "XSetIMValues")]
    private static extern nint SetValue(nint connection, byte* name, void* value, nint end);

    [DllImport(X11, EntryPoint = "XCloseIM")]
    private static extern int Disconnect(nint connection);

    [DllImport(X11, EntryPoint = "XVaCreateNestedList")]
    private static extern nint MakeList(
        int unused,
        byte* name1,
        void* value1,
        byte* name2,
        void* value2,
        byte* name3,
        void* value3,
        byte* name4,
        void* value4,
        byte* name5,
        void* value5,
        nint end
    );

    [DllImport(X11, EntryPoint = "XCreateIC")]
    private static extern nint MakeContext(
        nint connection,
        byte* name1,
        nint value1,
        byte* name2,
        nint value2,
        byte* name3,
        nint value3,
        byte* name4,
        nint value4,
        nint end
    );

    [DllImport(X11, EntryPoint = "XDestroyIC")]
    private static extern void DestroyContext(nint context);

    [DllImport(X11, EntryPoint = "XSetICFocus")]
    private static extern void Focus(nint context);

    [DllImport(X11, EntryPoint = "XUnsetICFocus")]
    private static extern void Unfocus(nint context);

    [DllImport(X11, EntryPoint = "XFilterEvent")]
    private static extern int Filter(KeyEvent* key, nint window);

    [DllImport(X11, EntryPoint = "Xutf8LookupString")]
    private static extern int LookUp(nint context, KeyEvent* key, byte* letters, int room, nint* symbol, int* state);

    [DllImport(X11, EntryPoint = "XFree")]
    private static extern int Free(nint memory);

    private readonly struct Callback(nint owner, delegate* unmanaged[Cdecl]<nint, nint, void*, int> function)
    {
        private readonly nint owner = owner;
        private readonly delegate* unmanaged[Cdecl]<nint, nint, void*, int> function = function;
    }

    [StructLayout(LayoutKind.Explicit)]
    private readonly struct KeyEvent
    {
        public const int Press = 2;

        [FieldOffset(0)]
        public readonly int Type;

        [FieldOffset(84)]
        public readonly int Number;
    }

    /// <summary>Some of the composed letters become others.</summary>
    private readonly struct Change
    {
        public readonly int Caret;
        public readonly int First;
        public readonly int Length;
        public readonly ComposedText* Text;
    }

    private readonly struct ComposedText
    {
        public readonly ushort Length;
        public readonly nint Colours;
        public readonly int IsWide;
        public readonly byte* Letters;
    }
}
