namespace Vorn.Tiel.FX;

using System;
using System.IO;
using System.Linq;
using System.Runtime.CompilerServices;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Audio.Synthesis;

public sealed class SoundTests : StageTest
{
    private static readonly AssetReference Coin = new("coin");
    private static readonly AssetReference Legendary = new("legendary"); // lasts three seconds
    private static readonly AssetReference Menu = new("defeat"); // a short tune is made quickly
    private static readonly AssetReference Battle = new("victory");

    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private readonly SoundSystem system;

    public SoundTests() => system = new SoundSystem();

    public override void Dispose()
    {
        system.Dispose();
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Four_plays_of_a_sound_are_heard_at_once_from_each_side()
    {
        Task[] allies = [.. Enumerable.Range(0, 5).Select(_ => Play(Coin, FXExtraInfo.FactionAlly))];
        var enemy = Play(Coin, FXExtraInfo.FactionEnemy);
        StepUntil(() => allies.Any(play => play.IsCompleted));
        Assert.Equal(4, allies.Count(play => !play.IsCompleted));
        Assert.False(enemy.IsCompleted);
        StepUntil(() => allies.Append(enemy).All(play => play.IsCompletedSuccessfully));
    }

    [Fact]
    public void What_is_said_at_once_is_heard_once()
    {
        CommonSFXDefines.Play("tap");
        CommonSFXDefines.Play("refuse", FXExtraInfo.FactionAlly);
        CommonSFXDefines.Play("notice");
        StepUntil(() => system.Device.Running > 0);
        CommonSFXDefines.Play("close"); // only repeats it
        Step(.016);
        Assert.Equal(1, system.Device.Running);

        Step(2);
        Task[] roars = [Play(new AssetReference("boss_appear"), FXExtraInfo.FactionEnemy), Play(new AssetReference("boss_appear"))];
        StepUntil(() => roars[0].IsCompleted && system.Device.Running > 0);
        Assert.False(roars[1].IsCompleted); // the near one
    }

    [Fact]
    public void A_sound_is_not_played_later_than_it_was_asked_for()
    {
        system.SuspendSFX = true;
        var suspended = Play(Coin);
        system.SuspendSFX = false;
        Assert.True(suspended.IsCompletedSuccessfully);

        system.Device.Suspend();
        var minimised = Play(Coin);
        system.Device.Resume();
        Assert.True(minimised.IsCompletedSuccessfully);

        var onItsWay = Play(new AssetReference("challenge_lose")); // which no other test has had made
        Assert.False(onItsWay.IsCompleted);
        system.PurgeSFX();
        Step(.016);
        StepUntil(() => onItsWay.IsCompletedSuccessfully || system.Device.Running > 0);
        Assert.Equal(0, system.Device.Running);
    }

    [Fact]
    public void Cancelling_stops_a_sound()
    {
        using var cancellation = new CancellationTokenSource();
        var stopped = SoundSystem.PlaySFX(Legendary, cancellation.Token, FXExtraInfo.None);
        StepUntil(() => system.Device.Running > 0);
        Step(.5);
        Assert.False(stopped.IsCompleted);
        cancellation.Cancel();
        for (var i = 0; i < 10; i++)
            Step(.05);
        Assert.True(stopped.IsCompletedSuccessfully);
    }

    [Fact]
    public void The_most_important_music_is_heard_and_the_latest_among_equals()
    {
        var menu = SoundSystem.PlayBGM(Menu, fadeSeconds: 0)!;
        StepUntil(() => menu.IsHeard);
        var battle = SoundSystem.PlayBGM(Battle, priority: 1, fadeSeconds: 0)!;
        Assert.True(menu.IsHeard || battle.IsHeard); // no silence while the other tune is made
        StepUntil(() => battle.IsHeard);

        var other = SoundSystem.PlayBGM(Menu, fadeSeconds: 0)!;
        battle.Dispose();
        StepUntil(() => other.IsHeard);
        other.Dispose();
        Assert.True(menu.IsHeard);
    }

    [Fact]
    public void Music_that_the_player_has_switched_off_does_not_come_back_with_the_end_of_an_advert()
    {
        var music = SoundSystem.PlayBGM(Menu)!;
        StepUntil(() => music.IsHeard);
        system.EnableBGM = false;
        system.SuspendBGM = true;
        system.SuspendBGM = false;
        Assert.False(music.IsHeard);
        system.EnableBGM = true;
        Assert.True(music.IsHeard);
    }

    [Fact]
    public void Volumes_are_remembered_and_what_cannot_be_read_is_full()
    {
        var user = UserFolder.Open(folder);
        using (var options = new SoundOptionController(system, user))
        {
            Assert.Equal((1, 1), (options.VolumeBGM, options.VolumeSFX));
            options.ChangeVolumeBGM(.001f);
            options.ChangeVolumeSFX(.5f);
            Assert.Equal((false, true), (system.EnableBGM, system.EnableSFX));
            Assert.Equal((-60, -6.02f), (MathF.Round(system.Device.Music.Decibels), MathF.Round(system.Device.Effects.Decibels, 2)));
        }

        var file = Path.Join(folder, "Caches", "0_option_sound");
        Assert.Equal("""{"bgm_vol":0.001,"sfx_vol":0.5}""", File.ReadAllText(file));
        File.WriteAllText(file, """{"bgm_vol":0,"sfx_vol":"loud"}""");
        using var next = new SoundOptionController(system, user);
        Assert.Equal((0, 1), (next.VolumeBGM, next.VolumeSFX));
        Assert.Equal((false, true), (system.EnableBGM, system.EnableSFX));
    }

    [Fact]
    public void An_object_sounds_by_itself_after_its_delay_unless_it_is_hidden_before()
    {
        var lines = Logged(() =>
        {
            Add("shown").AddComponent(CreateSound("shown"));
            var hidden = Add("hidden");
            hidden.AddComponent(CreateSound("hidden"));
            Step(.2);
            hidden.SetActive(false);
            Step(.2, .2, .2);
        });
        Assert.Contains("\"shown\"", Assert.Single(lines)); // ids without a sound are logged when they are played

        static SoundSFX CreateSound(string id) =>
            new()
            {
                Sfx = id,
                AutoPlay = true,
                PlayOnEnable = true,
                Delay = .5f,
            };
    }

    [Fact]
    public void Every_action_has_a_sound_that_exists_and_an_unknown_one_is_logged_once()
    {
        var known = new SoundLibrary(Path.Join(AppContext.BaseDirectory, "content", "sounds")).Names.ToHashSet();
        var actions = CommonSFXDefines.Instance;
        Assert.NotEmpty(actions.SoundNames);
        Assert.Equal([], actions.SoundNames.Where(name => !known.Contains(name)));
        Assert.Single(Logged(() => Assert.Null(actions.FindSFX("no such action") ?? actions.FindSFX("no such action"))));
    }

    private static Task Play(AssetReference sound, FXExtraInfo side = FXExtraInfo.None) => SoundSystem.PlaySFX(sound, default, side);

    /// <summary>Sounds are made on other threads, and end in the time of these steps.</summary>
    private void StepUntil(Func<bool> isTrue, [CallerArgumentExpression(nameof(isTrue))] string awaited = "") =>
        Patience.WaitUntil(
            isTrue,
            () =>
            {
                Step(.016);
                Thread.Sleep(1);
            },
            awaited: awaited
        );
}
