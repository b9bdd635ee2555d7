namespace Vorn.Tiel.HostRender.Entity;

using R3;

/// <summary>How the bar of hit points appears.</summary>
public enum EHPVisibleType
{
    Invisible = 0,
    Visible = 1,
    TweenVisible = 2,
}

/// <summary>How large the bar is.</summary>
public enum EHPUIType
{
    Small = 0,
    Big = 1,
    Boss = 2,
}

/// <summary>A bar of hit points and the marks beside it.</summary>
public interface IHPPresenterModel
{
    ReadOnlyReactiveProperty<float> HPRate { get; }
    ReadOnlyReactiveProperty<EHPVisibleType> Visible { get; }
    ReadOnlyReactiveProperty<int> Weak { get; }
    ReadOnlyReactiveProperty<int> Brittle { get; }
    ReadOnlyReactiveProperty<bool> Strong { get; }
}
