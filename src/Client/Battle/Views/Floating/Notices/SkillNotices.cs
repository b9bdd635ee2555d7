namespace Vorn.Tiel.UI;

using System;
using R3;

/// <summary>Something that a skill did to a unit. The layout says what it was.</summary>
public abstract class SkillNotice : Presenter<IObserver<Unit>>
{
    public float Duration { get; set; } = 0.8f;

    protected override void OnSetup(IObserver<Unit> onEnd) => this.EndAfter(Duration, onEnd);
}

/// <summary>It took a star away.</summary>
[ResourceKey("Floating_Unit_Skill_Break_Star")]
public class FloatingUnitSkillBreakStar : SkillNotice;

/// <summary>It took two stars away.</summary>
[ResourceKey("Floating_Unit_Skill_Break_Star_Two")]
public sealed class FloatingUnitSkillBreakStarX2 : FloatingUnitSkillBreakStar;

/// <summary>It tried to take a star away.</summary>
[ResourceKey("Floating_Unit_Skill_Break_Star_Fail")]
public sealed class FloatingUnitSkillBreakStarFail : SkillNotice;

/// <summary>It killed the unit.</summary>
[ResourceKey("Floating_Unit_Skill_HeadShot")]
public sealed class FloatingUnitSkillHeadShot : SkillNotice;
