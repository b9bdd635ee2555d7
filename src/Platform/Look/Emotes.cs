namespace Vorn.Tiel.Platform.Look;

using System;

/// <summary>Feelings that players send each other: a figure cut out of paper, with a sign that says the rest.</summary>
public static class Emotes
{
    private const float ClipSeconds = 1.25f;

    private static readonly (int Figure, string Clip, string Sign)[] All =
    [
        (14046, "Hello", "Friends"),
        (14047, "Win", "Star"),
        (14048, "Hello", "Heart"),
        (14049, "Lose", "Drop"),
        (12009, "Attack_01", "Flame"),
        (13021, "Lose", "Chat"),
        (14005, "Win", "Joker"),
        (11010, "Attack_01", "Bolt"),
        (13010, "Win", "Gift"),
        (12011, "Lose", "Clock"),
        (11004, "Skill_01", "Skull"),
        (14040, "Lose", "Star"),
        (14014, "Win", "Crown"),
        (12003, "Job_01", "Gem"),
        (15002, "Lose", "Flake"),
        (15003, "Attack_01", "Flame"),
        (15004, "Win", "Star"),
        (15005, "Hello", "Bolt"),
        (15001, "Win", "Heart"),
    ];

    /// <summary>Draws an emote about a point; it moves with the seconds since it appeared.</summary>
    public static void Draw(this Pen pen, int emote, float x, float y, float size, float seconds)
    {
        var (figure, clip, sign) = All[((emote - 1) % All.Length + All.Length) % All.Length];
        var unit = size * 0.44f;
        var pose = Pose.Drawn(figure, clip, seconds / ClipSeconds, ClipSeconds);
        pen.Figure(figure, x, y + size * 0.42f, unit, pose, 0, size * 0.05f, hasSign: false);
        var hop = MathF.Max(0, MathF.Sin(seconds * 5)) * size * 0.06f;
        pen.Sticker(Icons.Find(sign)!, x + size * 0.32f, y - size * 0.28f - hop, size * 0.32f, size * 0.025f, Theme.Ink);
    }
}
