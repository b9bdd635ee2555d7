namespace Vorn.Tiel.Platform;

using System;
using SDL;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;
using static SDL.SDL3;

/// <content>The system has an arrow and a bar for texts. The hands are the game's own, for no system has one that carries.</content>
public sealed unsafe partial class GameWindow
{
    private const float HandSize = 36;

    private readonly SDL_Cursor*[] pointers = new SDL_Cursor*[Enum.GetValues<PointerShape>().Length];

    public PointerShape Pointer
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            var pointer = pointers[(int)value];
            if (pointer == null)
                pointers[(int)value] = pointer = CreatePointer(value);
            if (pointer != null)
                SDL_SetCursor(pointer);
        }
    }

    private SDL_Cursor* CreatePointer(PointerShape shape) =>
        shape switch
        {
            PointerShape.Hand => Draw(Icons.Hand, 0.42f, 0.06f),
            PointerShape.Fist => Draw(Icons.Fist, 0.5f, 0.5f),
            PointerShape.Beam => SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT),
            _ => SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT),
        };

    /// <param name="x">The point that presses, in parts of the picture.</param>
    private SDL_Cursor* Draw(Icon sign, float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(canvas.Window);
        var size = (int)(HandSize * MathF.Max(1, SDL_GetWindowDisplayScale(canvas.Window) / density));
        var picture = Draw(sign, size);
        if (density > 1) // a Mac measures pointers as it does windows, and has finer pixels for them
        {
            var fine = Draw(sign, (int)(size * density));
            SDL_AddSurfaceAlternateImage(picture, fine);
            SDL_DestroySurface(fine);
        }

        var pointer = SDL_CreateColorCursor(picture, (int)(x * size), (int)(y * size));
        SDL_DestroySurface(picture);
        return pointer;
    }

    private static SDL_Surface* Draw(Icon sign, int size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul));
        sign.Draw(surface.Canvas, size / 2f, size / 2f, size * 0.96f, Theme.Ink, SKColors.White);
        var picture = SDL_CreateSurface(size, size, SDL_PIXELFORMAT_RGBA32);
        surface.ReadPixels(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul), picture->pixels, picture->pitch, 0, 0);
        return picture;
    }

    private void EndPointers()
    {
        foreach (var pointer in pointers)
            if (pointer != null)
                SDL_DestroyCursor(pointer);
    }
}
