namespace Vorn.Tiel.Platform;

using System;
using System.IO;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

/// <summary>Draws through the graphics driver.</summary>
internal sealed unsafe class OpenGlCanvas : WindowCanvas
{
    private const uint Rgba8 = 0x8058;
    private const uint VendorName = 0x1F00;
    private const uint RendererName = 0x1F01;
    private const uint DriverVersion = 0x1F02;

    /// <summary>Drivers that let the processor do a graphics card's work.</summary>
    private static readonly string[] Emulators = ["llvmpipe", "softpipe", "software", "swiftshader", "basic render"];

    private readonly SDL_GLContextState* context;
    private readonly GRContext gpu;
    private GRBackendRenderTarget? target;
    private bool? waitsForDisplay;

    private OpenGlCanvas(SDL_Window* window, SDL_GLContextState* context, GRContext gpu)
        : base(window)
    {
        this.context = context;
        this.gpu = gpu;
        var getString = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString"u8);
        Graphics = new GraphicsFacts(Read(RendererName), Read(VendorName), Read(DriverVersion), "OpenGL");

        string Read(uint name) => Marshal.PtrToStringUTF8(getString(name)) ?? "";
    }

    public override GraphicsFacts Graphics { get; }

    /// <summary>None when the driver cannot do it; nothing is left open then.</summary>
    /// <param name="createWindow">Windows for OpenGL must be created as such.</param>
    /// <param name="takesEmulators">Whether a driver will do that is slower than drawing in memory.</param>
    public static OpenGlCanvas? TryCreate(Func<SDL_WindowFlags, nint> createWindow, bool takesEmulators)
    {
        if (!takesEmulators && !HasGraphicsCard())
            return null;

        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE); // macOS has no other
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);

        var window = (SDL_Window*)createWindow(SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (window == null)
            return null;

        var context = SDL_GL_CreateContext(window);
        if (context != null)
        {
            // Some drivers answer an address for every name, also for EGL functions that they lack. Calling those would crash.
            using var api = GRGlInterface.CreateOpenGl(name =>
                name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name)
            );
            if (api != null && GRContext.CreateGl(api) is { } gpu)
            {
                var made = new OpenGlCanvas(window, context, gpu);
                if (takesEmulators || !made.IsEmulated)
                    return made;

                made.Dispose();
            }
            else
            {
                SDL_GL_DestroyContext(context);
            }
        }
        SDL_DestroyWindow(window);
        return null;
    }

    public override SKSurface CreateSurface(int width, int height) =>
        SKSurface.Create(gpu, false, new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul))
        ?? throw new DisplayException($"The graphics driver has no room for a picture of {width} x {height} pixels.");

    public override void Show(bool waitForDisplay)
    {
        if (waitsForDisplay != waitForDisplay)
            SDL_GL_SetSwapInterval(waitForDisplay ? 1 : 0);
        waitsForDisplay = waitForDisplay;
        gpu.Flush();
        if (!Desktop.IsLost) // to be asked last
            SDL_GL_SwapWindow(Window);
    }

    public override void Dispose()
    {
        base.Dispose();
        target?.Dispose();
        gpu.AbandonContext(releaseResources: true); // pictures that others still hold must not call the driver when they go
        gpu.Dispose();
        SDL_GL_DestroyContext(context);
    }

    private bool IsEmulated => Array.Exists(Emulators, name => Graphics.Name.Contains(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Linux shows them as files. Looking there saves the quarter of a second that it takes to start an emulator.</summary>
    private static bool HasGraphicsCard() =>
        !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri") || File.Exists("/dev/nvidiactl") || File.Exists("/dev/dxg");

    protected override SKSurface CreateTarget()
    {
        target?.Dispose();
        target = new GRBackendRenderTarget(Width, Height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
        return SKSurface.Create(gpu, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new DisplayException($"The graphics driver cannot draw a window of {Width} x {Height} pixels.");
    }
}
