namespace Vorn.Tiel.UI;

using System.Threading.Tasks;

/// <summary>A pass in stages, as the panel of a stage sees it.</summary>
public interface IStagePassSequence
{
    /// <summary>Turns to the stage in progress, with a glow when one was just finished.</summary>
    Task RequestChangeDefaultTab(bool fx);
}

public interface ILeaguePassSequence : IStagePassSequence;

public interface ILevelPassSequence : IStagePassSequence;
