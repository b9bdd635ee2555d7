namespace Vorn.Tiel;

using System;
using System.Globalization;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI.Samples;

/// <summary>What a run of the program was asked for.</summary>
internal sealed record CommandLine
{
    public const string Help = """
        Tiel, a card battle for two.

          Tiel.Game [options] [invitation link]

          --scene NAME      open this scene first; --scenes lists them
          --size WxH        size of the window in pixels
          --play "SCRIPT"   play by itself: "wait 30; click 540 1700; drag 200 900 400 900; key Escape; text hello; shot a.png; quit"
                            "do CrownSet 1200" changes the player, the battle or the sample; "do" alone lists what can be done
          --shot FILE       write a picture when the script is over (without one: after a second) and end
          --frames N        when the script is over, draw N frames as fast as possible, print what they cost, and end
          --battles N       play N battles in a row, each in another mode, and end; fails if the log or what is shown does
          --inputs N        play N random taps, drags, keys and texts as each of four players on the main screen, and end; fails if the
                            log does or the game doesn't go on afterwards. --seed N makes others
          --clicks N        click twice, N times, on all that can be pressed on every page and in every window, as each of these players, and
                            end; fails if a second click pays, deletes or confirms something
          --newcomer N      play the first lessons to their end, and end: 1 does what is shown, 2 dreams now and then, 3 can't
                            wait, 4 mostly plays at random, with --seed N each time in another way; fails if the log does or
                            nothing leads on. --shot FOLDER writes a picture of every text that is new there,
                            --battles N adds duels after the lessons
          --arrive          tap on "Play", tell how long a player waits for the first battle or the main screen, and end
          --watch           show frame rate, projectiles and memory over the game, and a line for what --play can "do"
          --server ADDRESS  play on this server, like http://127.0.0.1:18080/, and not on the game's own
          --display KIND    window, any (memory where there is no display) or memory
          --opengl          draw through the graphics driver, even where it has no graphics card
          --no-opengl       draw without the graphics driver
          --log KIND        write what happens from this weight on: debug, info, warning (usual) or error
          --help            this text

        With --play, --shot or --frames no display is needed, and every frame lasts a sixtieth of a second,
        however soon it is done: time runs faster than on a server in another process (--server).
        Set TIEL_HOME to keep settings and progress in another folder.
        """;

    public string? Scene { get; private init; }

    public SKSizeI? Size { get; private init; }

    public InputScript? Script { get; private init; }

    public string? Shot { get; private init; }

    public bool IsWatched { get; private init; }

    public int Frames { get; private init; }

    public int Battles { get; private init; }

    public int Inputs { get; private init; }

    public int Clicks { get; private init; }

    public int Seed { get; private init; } = 1;

    /// <summary>Somebody plays for whom nobody shall mistake the player of this machine.</summary>
    public bool IsTrial => Inputs > 0 || Clicks > 0 || Newcomer > 0;

    /// <summary>Who learns the game by itself; 0 for nobody.</summary>
    public int Newcomer { get; private init; }

    /// <summary>In the time of the machine: players wait in no other.</summary>
    public bool IsArrival { get; private init; }

    /// <summary>The link with which the game was opened, as the system hands it over.</summary>
    public Uri? Link { get; private init; }

    public string? Server { get; private init; }

    public DisplayKind? Display { get; private init; }

    public bool? UseGraphicsDriver { get; private init; }

    public LogKind Log { get; private init; } = LogKind.Warning;

    public bool WantsHelp { get; private init; }

    public bool WantsScenes { get; private init; }

    /// <summary>Players name no scenes. The game's own server lets developers change themselves.</summary>
    public bool IsForDeveloper => IsVisit || IsWatched || Scene != null;

    /// <summary>Whether new players learn the game first. Samples are shown to players who have.</summary>
    public bool HasLessons => Inputs == 0 && Clicks == 0 && Scene?.StartsWith(SampleScenes.InGame, StringComparison.Ordinal) != true;

    /// <summary>Nobody sits at the machine: the run goes the same way each time and ends by itself.</summary>
    public bool IsVisit => Script != null || Shot != null || Frames > 0 || Battles > 0 || Inputs > 0 || Clicks > 0 || Newcomer > 0;

    /// <exception cref="FormatException">Says which option is wrong and what was expected.</exception>
    public static CommandLine Read(string[] arguments)
    {
        var line = new CommandLine();
        for (var i = 0; i < arguments.Length; i++)
        {
            var option = arguments[i];
            string Value() => ++i < arguments.Length ? arguments[i] : throw new FormatException($"{option} needs a value.");
            line = option switch
            {
                "--scene" => line with { Scene = Value() },
                "--scenes" => line with { WantsScenes = true },
                "--size" => line with { Size = ReadSize(Value()) },
                "--play" => line with { Script = new InputScript(Value(), Triggers.Run) },
                "--shot" => line with { Shot = Value() },
                "--frames" => line with { Frames = ReadCount(option, Value()) },
                "--battles" => line with { Battles = ReadCount(option, Value()) },
                "--inputs" => line with { Inputs = ReadCount(option, Value()) },
                "--clicks" => line with { Clicks = ReadCount(option, Value()) },
                "--seed" => line with { Seed = ReadCount(option, Value()) },
                "--newcomer" => line with { Newcomer = ReadCount(option, Value()) },
                "--arrive" => line with { IsArrival = true },
                "--watch" => line with { IsWatched = true },
                "--server" => line with { Server = Value() },
                "--display" => line with { Display = ReadChoice<DisplayKind>(option, Value()) },
                "--log" => line with { Log = ReadChoice<LogKind>(option, Value()) },
                "--opengl" => line with { UseGraphicsDriver = true },
                "--no-opengl" => line with { UseGraphicsDriver = false },
                "--help" or "-h" => line with { WantsHelp = true },
                _ when Uri.TryCreate(option, UriKind.Absolute, out var link) && !link.IsFile => line with { Link = link },
                _ => throw new FormatException($"There is no option \"{option}\"."),
            };
        }

        return line;
    }

    private static SKSizeI ReadSize(string text)
    {
        var sides = text.Split('x', '×');
        return
            sides.Length == 2
            && int.TryParse(sides[0], out var width)
            && int.TryParse(sides[1], out var height)
            && Fits(width)
            && Fits(height)
            ? new SKSizeI(width, height)
            : throw new FormatException($"--size needs two numbers from 100 to 8000, like 540x960, not \"{text}\".");

        static bool Fits(int side) => side is >= 100 and <= 8000;
    }

    private static int ReadCount(string option, string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var count) && count > 0
            ? count
            : throw new FormatException($"{option} needs a number above 0, not \"{text}\".");

    private static T ReadChoice<T>(string option, string text)
        where T : struct, Enum =>
        Enum.TryParse(text, true, out T choice) && Enum.IsDefined(choice)
            ? choice
            : throw new FormatException($"{option} is {string.Join(", ", Enum.GetNames<T>()).ToLowerInvariant()}, not \"{text}\".");
}
