namespace Vorn.Tiel.Platform.Look;

using Vorn.Tiel.Platform.Text;
using static Form;

/// <summary>How texts break, shrink and end in all languages.</summary>
internal static class LettersSheet
{
    private static readonly TextStyle Body = new(Theme.Body, Theme.Ink);

    public static void Draw(Pen p)
    {
        (string Language, string Text)[] samples =
        [
            ("en", "Splits each shot into three beams. Every beam that hits charges the next one."),
            ("ko", "빛을 세 갈래로 나눕니다. 적을 맞힐 때마다 다음 빛이 강해집니다."),
            ("zh-CN", "每次攻击分裂为三束光线。「命中」后，下一束会变得更强！每束都能造成伤害。"),
            ("zh-TW", "每次攻擊分裂為三束光線。「命中」後，下一束會變得更強！每束都能造成傷害。"),
            ("ja", "攻撃を三つの光線に分けます。「命中」すると、次の光線がチャージされます！"),
            ("fr", "Quel combat ! Vous avez « gagné » trois cartes : bravo ! Ça alors, c'est magnifique ?"),
            ("de", "Teilt jeden Schuss in drei Strahlen. Jeder Treffer lädt den nächsten Strahl auf."),
            (
                "th",
                "แบ่งการ\u200Bยิง\u200Bแต่ละ\u200Bครั้ง\u200Bออก\u200Bเป็น\u200Bสาม\u200Bลำแสง ทุก\u200Bลำแสง\u200Bที่\u200Bโดน\u200Bจะ\u200Bชาร์จ\u200Bลำ\u200Bต่อไป"
            ),
            ("ru", "Каждый выстрел делится на три луча. Попадание заряжает следующий — ещё сильнее!"),
            ("ms", "Membahagi setiap tembakan kepada tiga pancaran. Setiap pancaran mengecas yang seterusnya."),
            ("pt", "Divide cada disparo em três feixes. Cada feixe que acerta carrega o próximo."),
            ("es", "Divide cada disparo en tres rayos. ¡Cada rayo que acierta carga el siguiente!"),
        ];
        string before = Fonts.Language;
        p.Flat(Rect(0, 0, 1440, 1320), Theme.Paper, 0);
        for (int i = 0; i < samples.Length; i++)
        {
            Fonts.Language = samples[i].Language;
            Show(i, samples[i].Text, Body, new TextLimits(Wraps: true));
        }

        Fonts.Language = before;
        var loud = new TextStyle(Theme.Label, Theme.Ink, Face.Loud);
        var middle = new TextLimits(Wraps: true, Align: HorizontalAlign.Centre, Stand: VerticalAlign.Middle);
        Show(
            12,
            "Pay <sprite name=Gold> <color=red>8,000</color> or <b>wait</b>\\n<size=60>2h 14m</size> <sprite name=\"Timer\">",
            Body,
            middle
        );
        Show(13, "Verbesserung abschließen und Belohnungen abholen", loud, middle with { Wraps = false });
        Show(
            14,
            "Too long a text for so small a box. It shrinks first, down to two thirds, and when even that isn't enough it ends early, "
                + "and three points say so. The rest is there, but nobody will ever read this sentence.",
            Body,
            new TextLimits(Wraps: true)
        );

        void Show(int i, string text, TextStyle style, TextLimits limits)
        {
            var box = Rect(30 + i % 3 * 470, 30 + i / 3 * 256, 440, 226);
            p.Well(box, 24);
            box = box.Grow(-20);
            p.Draw(new TextBlock(text, style, limits with { Width = box.Width, Height = box.Height }), box.Left, box.Top);
        }
    }
}
