namespace Vorn.Tiel.Effects;

/// <summary>An effect, as those see it who belong to it.</summary>
public interface IVFXEntity
{
    /// <summary>Asks the effect to end at its next step.</summary>
    void RecommendStop();
}

/// <summary>A behaviour on an effect's object.</summary>
public interface IVFXController
{
    /// <summary>Whether it wants to hear of every step.</summary>
    bool Tickable { get; }

    /// <summary>Seconds that it needs; 0 asks for none.</summary>
    float Time { get; }

    void OnPlay(IVFXEntity effect);

    /// <param name="deltaTime">Seconds since the last step, 0 when somebody else sets the time.</param>
    /// <param name="internalTime">Seconds since the effect began.</param>
    void OnTick(float deltaTime, float internalTime, IVFXEntity effect);

    void OnStop(IVFXEntity effect);
}
