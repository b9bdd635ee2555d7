namespace Vorn.Tiel.Platform;

using System;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <summary>What a panel is made of. Those with a dark line are there to be pressed.</summary>
public enum PanelKind
{
    /// <summary>Nothing: only a place that can be touched.</summary>
    Flat,

    /// <summary>White paper with a soft shadow: facts lie on it.</summary>
    Paper,

    /// <summary>The paper of a window. Its head lies in the colour of the area, cut off aslant.</summary>
    Sheet,

    /// <summary>A sunk field: values, inputs, lists.</summary>
    Well,

    /// <summary>A flat field in the lightest step of its colour: a row that stands out.</summary>
    Tint,

    /// <summary>A field in the colour of an area or a grade, with the role plates on it.</summary>
    Field,

    /// <summary>A solid piece on a lip, which sinks under the finger.</summary>
    Block,

    /// <summary>A flat white piece that can be pressed.</summary>
    Pill,

    /// <summary>The row in which tabs lie.</summary>
    TabRow,

    /// <summary>One tab: paper when it is chosen, otherwise only its letters.</summary>
    Tab,

    /// <summary>One of several small choices: coloured when it is chosen.</summary>
    Chip,

    /// <summary>A leaning plate behind a short word.</summary>
    Ribbon,

    /// <summary>A small plate with a dark line: new, waiting.</summary>
    Mark,

    /// <summary>A dark plate on the edge of a card.</summary>
    Plate,

    /// <summary>The paper of news that come by themselves.</summary>
    Toast,

    /// <summary>The bubble of a message.</summary>
    Message,

    /// <summary>The dark bubble of the player's own messages.</summary>
    OwnMessage,

    /// <summary>The ground of a great moment, with rays.</summary>
    Rays,

    /// <summary>Light that falls out of something open below.</summary>
    Light,

    /// <summary>A thick piece with the role plates on it: the great offers of a shop.</summary>
    Offer,

    /// <summary>A burst that says something loud.</summary>
    Seal,
}

/// <summary>What other things stand on. It tells them the colour that suits them.</summary>
public sealed class Panel : Graphic, IShowsPress, IShowsChoice
{
    /// <summary>How far a piece rises on its lip to meet the mouse.</summary>
    private const float HoverRise = 4;

    /// <summary>How much of its ground shows through what is sunk into a colour: white letters stand on it.</summary>
    private const byte SunkOnColour = 170;

    /// <summary>What looks like <see cref="Theme.Quiet"/> when its colour is taken out.</summary>
    private static readonly SKColor InkWhenOff = new(0xFF484848);

    public PanelKind Kind { get; set; }

    /// <summary>Without one it takes the colour of its area, and buttons are white.</summary>
    public Hue? Hue { get; set; }

    /// <summary>A tint in its full colour: free, ready.</summary>
    public bool IsStrong { get; set; }

    /// <summary>Radius of its corners; 0 for what suits its kind.</summary>
    public float Round { get; set; }

    public State State { get; set; }

    public bool IsHovered { get; set; }

    public bool IsChosen { get; set; }

    /// <summary>Whether a message's bubble points at who said it.</summary>
    public bool HasTail { get; set; } = true;

    /// <summary>Height of a sheet's head at its higher side; 0 for none.</summary>
    public float Head { get; set; }

    /// <summary>Thickness of a block's lip.</summary>
    public float Lip { get; set; } = Theme.Lip;

    public override void Draw(Painter painter)
    {
        var pen = painter.Pen;
        var r = Area.Rect;
        var isOnPaper = painter.Ink == Theme.Ink;
        var ground = painter.Ground;
        var hue = Hue ?? ground;
        switch (Kind)
        {
            case PanelKind.Plate or PanelKind.Ribbon when Object.GetComponent<Label>() is { Text: "", Icon: null }:
                break; // nothing to say
            case PanelKind.Flat when State == State.Off:
                StandOff(painter);
                break;
            case PanelKind.Paper:
                pen.Paper(r, ground, RoundOr(Theme.Large));
                Stand(painter, Theme.Ink, Theme.Quiet);
                break;
            case PanelKind.Sheet:
                pen.Sheet(r, hue, Head);
                painter.Ground = hue;
                Stand(painter, Theme.Ink, Theme.Quiet);
                break;
            case PanelKind.Well when isOnPaper:
                pen.Well(r, RoundOr(Theme.Medium));
                break;
            case PanelKind.Well:
                pen.Flat(r, hue.Deep.WithAlpha(SunkOnColour), RoundOr(Theme.Medium));
                Stand(painter, SKColors.White, hue.Tint);
                break;
            case PanelKind.Tint when IsStrong:
                pen.Flat(r, hue.Base, RoundOr(Theme.Medium));
                Stand(painter, hue);
                break;
            case PanelKind.Tint:
                pen.Flat(r, hue.Tint, RoundOr(Theme.Medium));
                Stand(painter, Theme.Ink, Theme.Quiet);
                break;
            case PanelKind.Field:
                if (Round > 0)
                    pen.RoundField(hue, r, Round);
                else
                    DrawGround(painter, hue);
                painter.Ground = hue;
                Stand(painter, hue);
                break;
            case PanelKind.Block:
                DrawBlock(painter, r);
                break;
            case PanelKind.Pill:
                pen.Pill(r);
                Stand(painter, Theme.Ink, Theme.Quiet);
                break;
            case PanelKind.TabRow:
                pen.TabRow(r, hue);
                painter.Ground = hue;
                Stand(painter, SKColors.White);
                break;
            case PanelKind.Tab:
                if (IsChosen)
                {
                    pen.ChosenTab(r.Grow(-8));
                    Stand(painter, ground.Deep);
                }

                break;
            case PanelKind.Chip:
                pen.Flat(
                    r,
                    IsChosen ? hue.Base
                        : isOnPaper ? Theme.Mist
                        : hue.Deep.WithAlpha(SunkOnColour),
                    RoundOr(22)
                );
                if (IsChosen)
                    Stand(painter, hue);
                else if (!isOnPaper)
                    Stand(painter, SKColors.White);
                else
                    Stand(painter, Theme.Quiet, Theme.Quiet);
                break;
            case PanelKind.Ribbon:
                pen.Ribbon(r, hue.Plate);
                Stand(painter, hue.Text);
                break;
            case PanelKind.Mark:
                hue = Hue ?? Theme.Bad;
                pen.Mark(r, hue);
                Stand(painter, hue.Text);
                break;
            case PanelKind.Plate:
                pen.Flat(r, Theme.Ink, RoundOr(r.Height / 2));
                Stand(painter, SKColors.White, Theme.Night.Tint);
                break;
            case PanelKind.Toast:
                pen.ToastPaper(r, hue);
                Stand(painter, Theme.Ink, Theme.Quiet);
                break;
            case PanelKind.Message or PanelKind.OwnMessage:
                var isOwn = Kind == PanelKind.OwnMessage;
                pen.Message(r, ground, isOwn, HasTail);
                Stand(painter, isOwn ? SKColors.White : Theme.Ink, isOwn ? Theme.Night.Tint : Theme.Quiet);
                break;
            case PanelKind.Rays:
                pen.Rays(r, hue);
                Stage.Canvases.Surroundings.Add(Area.CanvasRect, hue, pen.Multiply.Alpha);
                painter.Ground = hue;
                Stand(painter, hue);
                break;
            case PanelKind.Light:
                pen.Light(r);
                break;
            case PanelKind.Offer:
                pen.Offer(r, hue);
                painter.Ground = hue;
                Stand(painter, hue);
                break;
            case PanelKind.Seal:
                hue = Hue ?? Theme.Bad;
                pen.Seal(r, hue);
                Stand(painter, hue);
                break;
        }
    }

    void IShowsPress.ShowPress(State state, bool isHovered) => (State, IsHovered) = (state, isHovered);

    void IShowsChoice.ShowChoice(bool isChosen, bool atOnce) => IsChosen = isChosen;

    private static void StandOff(Painter painter)
    {
        painter.IsGrey = true;
        Stand(painter, InkWhenOff, InkWhenOff);
    }

    private static void Stand(Painter painter, SKColor ink) => Stand(painter, ink, ink.Faded(0.78f));

    private static void Stand(Painter painter, Hue hue)
    {
        Stand(painter, hue.Text, hue.SmallText);
        painter.SmallInk = hue.SmallText;
    }

    private static void Stand(Painter painter, SKColor ink, SKColor quiet) => (painter.Ink, painter.QuietInk) = (ink, quiet);

    private void DrawGround(Painter painter, Hue hue)
    {
        painter.Pen.Field(hue, Area.Rect);
        Stage.Canvases.Surroundings.Add(Area.CanvasRect, hue, painter.Pen.Multiply.Alpha);
    }

    private void DrawBlock(Painter painter, SKRect r)
    {
        var hue = Hue ?? Theme.Plain;
        var rise = IsHovered && State == State.Rest ? HoverRise : 0;
        var round = RoundOr(MathF.Min(Theme.Medium, r.Height * 0.34f));
        painter.Pen.Block(new SKRect(r.Left, r.Top - rise, r.Right, r.Bottom), IsHovered ? Lit(hue) : hue, round, State, Lip + rise);
        painter.Sink = Parts.Sink(State, Lip) - rise;
        if (State == State.Off)
            StandOff(painter);
        else if (hue.Text == Theme.Ink)
            Stand(painter, Theme.Ink, hue == Theme.Plain ? Theme.Quiet : Theme.Ink.Faded(0.78f));
        else
            Stand(painter, hue);
    }

    /// <summary>A mouse above a piece turns up its light.</summary>
    private static Hue Lit(Hue hue) =>
        hue.Base == SKColors.White
            ? hue with
            {
                Base = Theme.Mist,
            }
            : hue with
            {
                Light = hue.Light.Mix(SKColors.White, 0.3f),
                Base = hue.Base.Mix(hue.Light, 0.5f),
            };

    private float RoundOr(float usual) => Round > 0 ? Round : usual;
}
