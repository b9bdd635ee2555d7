namespace Vorn.Tiel.Model;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>Lets what was won fly to the counter that shows it.</summary>
public interface IObtainResourceManager
{
    /// <summary>Makes a counter known until the answer is disposed. There is one of each type.</summary>
    IObtainHandler CreateHandler(IObtainer obtainer);

    void RemoveHandler(IObtainHandler handler);

    IObtainHandler? GetHandler(EObtainerType type);

    /// <summary>Keeps a counter at its old number until the answer is disposed, or until the first icon arrives.</summary>
    /// <returns>None when no such counter is there.</returns>
    IDisposable? Lock(EObtainerType obtainerType);

    /// <inheritdoc cref="Lock"/>
    IDisposable? LockWhile(EObtainerType obtainerType, float sec);

    void Unlock(EObtainerType obtainerType);

    /// <param name="emitter">Where the icons come from.</param>
    /// <param name="wait">Whether the task ends with the flight, and not with its beginning.</param>
    /// <param name="onInstantiate">Is given each icon.</param>
    Task Emit(
        EObtainResourceType obtainResourceType,
        EObtainerType obtainerType,
        Transform emitter,
        int count,
        bool wait,
        Action<SceneObject>? onInstantiate
    );

    /// <summary>Says how much of everything has flown since the last time, where it came from.</summary>
    Task ShowObtainText();
}

/// <summary>What flies. Layouts name their states after these.</summary>
public enum EObtainResourceType
{
    Undefined = -1,

    /// <summary>Experience.</summary>
    Star = 0,
    Gem = 1,
    Gold = 2,
    QuestPoint = 3,
    Crown = 4,
    Soul = 5,
    Emoticon = 6,
    Onyx = 7,
    RaidToken = 8,
    CrystalCrown = 9,
    BloodGem = 10,
}

/// <summary>Where it flies to.</summary>
public enum EObtainerType
{
    Undefined = -1,
    HUDStar = 0,
    HUDGold = 1,
    HUDGem = 2,
    WindowQuestPointBox = 3,
    ButtonDorozPass = 4,
    ButtonUserInfo = 5,
    NavigatorEmoticon = 6,
    SeasonOpenCrown = 7,
    CardInfoOnyx = 8,
    ButtonGameMode = 9,
    NavigatorOnyx = 10,
    CardInfoBloodGem = 11,
}
