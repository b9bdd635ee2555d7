namespace Vorn.Tiel.Platform.Look;

using System;
using Vorn.Tiel.Platform.Text;
using static Form;

/// <summary>Eight moments of each movement.</summary>
internal static class MotionSheet
{
    private const int Moments = 8;

    public static void Draw(Pen p)
    {
        p.Flat(Rect(0, 0, 2160, 1240), Theme.Paper, 0);
        Strip(p, 0, "Press", Movement.PressSeconds + Movement.Release.Seconds, Press);
        Strip(p, 1, "Enter", Movement.Enter.Seconds, (t, x, y) => Card(p, Movement.Enter.At(t * 0.7f), x, y));
        Strip(p, 2, "Leave", Movement.Leave.Seconds, (t, x, y) => Card(p, Movement.Leave.At(t), x, y));
        Strip(
            p,
            3,
            "Reward",
            Movement.Reward.Seconds,
            (t, x, y) =>
            {
                using (p.Play(Movement.Reward.At(t), x, y - 40))
                    p.Figure(14014, 0, 0, 74, "Win", 0.02f, cut: 5);
                p.Icon(Icons.BoxBodies[3], x, y + 10, 110);
            }
        );

        void Press(float t, float x, float y)
        {
            bool isDown = t is > 0.1f and < 0.4f;
            using (p.Play(t < 0.4f ? Moment.Still : Movement.Release.At((t - 0.4f) / 0.6f), x, y))
                p.Button(Rect(-88, -100, 176, 100), "Go", Theme.Go, state: isDown ? State.Pressed : State.Rest, size: 48);
        }
    }

    private static void Card(Pen p, Moment moment, float x, float y)
    {
        using (p.Play(moment, x, y - 70))
            p.Card(Rect(-70, -80, 140, 160), 12009);
    }

    private static void Strip(Pen p, int row, string name, float seconds, Action<float, float, float> draw)
    {
        float y = 60 + row * 290;
        p.Text(name, 80, y + 20, new TextStyle(44, Theme.Ink, Face.Fast));
        p.Text($"{seconds:0.00} s", 80, y + 70, new TextStyle(Theme.Note, Theme.Quiet));
        for (int i = 0; i < Moments; i++)
            draw(i / (Moments - 1f), 460 + i * 216, y + 200);
    }
}
