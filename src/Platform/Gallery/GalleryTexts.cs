namespace Vorn.Tiel.Platform;

using Vorn.Tiel.Platform.Layouts;

/// <summary>The same few texts in all languages of the game.</summary>
internal sealed class GalleryTexts : GalleryPage
{
    private static readonly string[][] Texts =
    [
        [
            "en",
            "Collect your rewards",
            "Splits each shot into three beams. Every beam that hits charges the next one.",
            "Complete upgrade",
            "Not now",
        ],
        ["ko", "보상을 받으세요", "빛을 세 갈래로 나눕니다. 적을 맞힐 때마다 다음 빛이 강해집니다.", "강화 완료하기", "나중에"],
        ["ja", "報酬を受け取ろう", "攻撃を三つの光線に分けます。「命中」すると、次の光線がチャージされます！", "強化を完了する", "あとで"],
        ["zh-CN", "领取你的奖励", "每次攻击分裂为三束光线。「命中」后，下一束会变得更强！每束都能造成伤害。", "完成强化", "以后再说"],
        ["zh-TW", "領取你的獎勵", "每次攻擊分裂為三束光線。「命中」後，下一束會變得更強！每束都能造成傷害。", "完成強化", "以後再說"],
        [
            "de",
            "Belohnungen abholen und teilen",
            "Teilt jeden Schuss in drei Strahlen. Jeder Treffer lädt den nächsten Strahl auf.",
            "Verbesserung abschließen",
            "Nicht jetzt",
        ],
        [
            "fr",
            "Récupérez vos récompenses",
            "Divise chaque tir en trois rayons. Chaque rayon qui touche charge « le suivant » : bravo !",
            "Terminer l'amélioration",
            "Pas maintenant",
        ],
        [
            "es",
            "Recoge tus recompensas",
            "Divide cada disparo en tres rayos. ¡Cada rayo que acierta carga el siguiente!",
            "Completar la mejora",
            "Ahora no",
        ],
        [
            "pt",
            "Receba suas recompensas",
            "Divide cada disparo em três feixes. Cada feixe que acerta carrega o próximo.",
            "Concluir o aprimoramento",
            "Agora não",
        ],
        [
            "ru",
            "Заберите свои награды",
            "Каждый выстрел делится на три луча. Попадание заряжает следующий — ещё сильнее!",
            "Завершить улучшение",
            "Не сейчас",
        ],
        [
            "th",
            "รับ\u200Bรางวัล\u200Bของ\u200Bคุณ",
            "แบ่งการ\u200Bยิง\u200Bแต่ละ\u200Bครั้ง\u200Bออก\u200Bเป็น\u200Bสาม\u200Bลำแสง ทุก\u200Bลำแสง\u200Bที่\u200Bโดน\u200Bจะ\u200Bชาร์จ\u200Bลำ\u200Bต่อไป",
            "อัปเกรด\u200Bให้\u200Bเสร็จ",
            "ไม่ใช่\u200Bตอนนี้",
        ],
        [
            "ms",
            "Kutip ganjaran anda",
            "Membahagi setiap tembakan kepada tiga pancaran. Setiap pancaran mengecas yang seterusnya.",
            "Selesaikan naik taraf",
            "Bukan sekarang",
        ],
    ];

    [Part]
    private readonly ScrollView samples = null!;

    [Part]
    private readonly Template sample = null!;

    protected override void OnWake()
    {
        base.OnWake();
        foreach (var texts in Texts)
            sample.Instantiate<GallerySample>(samples.Content).Show(texts);
    }
}

/// <summary>A title, a text and two buttons in one language.</summary>
internal sealed class GallerySample : Component
{
    [Part]
    private readonly Label language = null!;

    [Part]
    private readonly Label title = null!;

    [Part]
    private readonly Label body = null!;

    [Part]
    private readonly Label ok = null!;

    [Part]
    private readonly Label cancel = null!;

    public void Show(string[] texts) =>
        (language.Text, title.Text, body.Text, ok.Text, cancel.Text) = (texts[0], texts[1], texts[2], texts[3], texts[4]);
}
