namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;

/// <summary>Shows on the main screen one thing that a battle has changed.</summary>
public interface IBattleResultPlayer
{
    /// <summary>The lowest plays first; equal ones play together.</summary>
    int Priority { get; }

    Task Play();
}

/// <summary>Plays what the last battle has changed, one thing after the other.</summary>
public interface IBattleResultSequenceProcessor
{
    void Register(IBattleResultPlayer player);

    void Unregister(IBattleResultPlayer player);

    Task Play();

    ReadOnlyReactiveProperty<bool> IsPlaying { get; }
}

/// <inheritdoc cref="IBattleResultSequenceProcessor"/>
public sealed class BattleResultSequenceProcessor : ModelBase, IBattleResultSequenceProcessor
{
    private readonly List<IBattleResultPlayer> players = [];
    private readonly ReactiveProperty<bool> isPlaying = new();

    public ReadOnlyReactiveProperty<bool> IsPlaying => isPlaying;

    public void Register(IBattleResultPlayer player) => players.Add(player);

    public void Unregister(IBattleResultPlayer player) => players.Remove(player);

    public async Task Play()
    {
        isPlaying.Value = true;
        try
        {
            foreach (var group in players.GroupBy(static player => player.Priority).OrderBy(static group => group.Key).ToArray())
                await Task.WhenAll(group.Select(static player => player.Play()));
        }
        finally
        {
            if (!isPlaying.IsDisposed)
                isPlaying.Value = false;
        }
    }

    protected override void OnDispose()
    {
        players.Clear();
        isPlaying.Dispose();
    }
}
