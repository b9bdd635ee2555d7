namespace Vorn.Tiel.HostRender.Utility;

using global::System;
using global::System.Numerics;
using global::System.Threading.Tasks;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.FX;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <content>
/// Lets a widget appear over something in the battle and takes care of it: those that are bound to an entity go with it, the others
/// when they say that they are over. Where there is no factory, in scenes without widgets, nothing happens.
/// </content>
public static partial class HrUtility
{
    /// <summary>The widget stays until its entity ends; without one, until somebody hides it.</summary>
    public static void ShowFloatingUI<T, TParam>(
        this FloatingPresenterFactory? _this,
        Transform _transform,
        Vector3 _offset,
        TParam _param,
        IHRBase? _entity,
        FXExtraInfo _extraInfo
    )
        where T : Presenter<TParam> =>
        ShowBound(_this, _this?.Create<T>(_transform, _offset), presenter => presenter.Show(_param), _entity, _extraInfo).FireAndForget();

    /// <inheritdoc cref="ShowFloatingUI{T, TParam}(FloatingPresenterFactory?, Transform, Vector3, TParam, IHRBase?, FXExtraInfo)"/>
    public static void ShowFloatingUI<T, TParam1, TParam2>(
        this FloatingPresenterFactory? _this,
        Transform _transform,
        Vector3 _offset,
        TParam1 _param1,
        TParam2 _param2,
        IHRBase? _entity,
        FXExtraInfo _extraInfo
    )
        where T : Presenter<TParam1, TParam2> =>
        ShowBound(_this, _this?.Create<T>(_transform, _offset), presenter => presenter.Show(_param1, _param2), _entity, _extraInfo)
            .FireAndForget();

    /// <inheritdoc cref="ShowFloatingUI{T, TParam}(FloatingPresenterFactory?, Transform, Vector3, TParam, IHRBase?, FXExtraInfo)"/>
    public static void ShowFloatingUI<T, TParam1, TParam2, TParam3>(
        this FloatingPresenterFactory? _this,
        Transform _transform,
        Vector3 _offset,
        TParam1 _param1,
        TParam2 _param2,
        TParam3 _param3,
        IHRBase? _entity,
        FXExtraInfo _extraInfo
    )
        where T : Presenter<TParam1, TParam2, TParam3> =>
        ShowBound(_this, _this?.Create<T>(_transform, _offset), presenter => presenter.Show(_param1, _param2, _param3), _entity, _extraInfo)
            .FireAndForget();

    /// <summary>The widget goes when it says that it is over.</summary>
    public static void ShowFloatingUI<T>(
        this FloatingPresenterFactory? _this,
        Transform _transform,
        Vector3 _offset,
        FXExtraInfo _extraInfo
    )
        where T : Presenter<IObserver<R3.Unit>> =>
        ShowUntilOver(_this, _this?.Create<T>(_transform, _offset), (presenter, end) => presenter.Show(end), _extraInfo).FireAndForget();

    /// <inheritdoc cref="ShowFloatingUI{T}(FloatingPresenterFactory?, Transform, Vector3, FXExtraInfo)"/>
    public static void ShowFloatingUI<T, TParam>(
        this FloatingPresenterFactory? _this,
        Transform _transform,
        Vector3 _offset,
        TParam _param,
        FXExtraInfo _extraInfo
    )
        where T : Presenter<TParam, IObserver<R3.Unit>> =>
        ShowUntilOver(_this, _this?.Create<T>(_transform, _offset), (presenter, end) => presenter.Show(_param, end), _extraInfo)
            .FireAndForget();

    /// <inheritdoc cref="ShowFloatingUI{T}(FloatingPresenterFactory?, Transform, Vector3, FXExtraInfo)"/>
    public static void ShowFloatingUI<T, TParam1, TParam2>(
        this FloatingPresenterFactory? _this,
        Transform _transform,
        Vector3 _offset,
        TParam1 _param1,
        TParam2 _param2,
        FXExtraInfo _extraInfo
    )
        where T : Presenter<TParam1, TParam2, IObserver<R3.Unit>> =>
        ShowUntilOver(_this, _this?.Create<T>(_transform, _offset), (presenter, end) => presenter.Show(_param1, _param2, end), _extraInfo)
            .FireAndForget();

    /// <inheritdoc cref="ShowFloatingUI{T}(FloatingPresenterFactory?, Transform, Vector3, FXExtraInfo)"/>
    public static void ShowFloatingUI<T, TParam1, TParam2, TParam3>(
        this FloatingPresenterFactory? _this,
        Transform _transform,
        Vector3 _offset,
        TParam1 _param1,
        TParam2 _param2,
        TParam3 _param3,
        FXExtraInfo _extraInfo
    )
        where T : Presenter<TParam1, TParam2, TParam3, IObserver<R3.Unit>> =>
        ShowUntilOver(
                _this,
                _this?.Create<T>(_transform, _offset),
                (presenter, end) => presenter.Show(_param1, _param2, _param3, end),
                _extraInfo
            )
            .FireAndForget();

    /// <inheritdoc cref="ShowFloatingUI{T}(FloatingPresenterFactory?, Transform, Vector3, FXExtraInfo)"/>
    public static void ShowFloatingUI<T, TParam>(
        this FloatingPresenterFactory? _this,
        Vector3 _position,
        Vector3 _offset,
        TParam _param,
        FXExtraInfo _extraInfo
    )
        where T : Presenter<TParam, IObserver<R3.Unit>> =>
        ShowUntilOver(_this, _this?.Create<T>(_position, _offset), (presenter, end) => presenter.Show(_param, end), _extraInfo)
            .FireAndForget();

    /// <inheritdoc cref="ShowFloatingUI{T}(FloatingPresenterFactory?, Transform, Vector3, FXExtraInfo)"/>
    public static void ShowFloatingUI<T, TParam1, TParam2>(
        this FloatingPresenterFactory? _this,
        Vector3 _position,
        Vector3 _offset,
        TParam1 _param1,
        TParam2 _param2,
        FXExtraInfo _extraInfo
    )
        where T : Presenter<TParam1, TParam2, IObserver<R3.Unit>> =>
        ShowUntilOver(_this, _this?.Create<T>(_position, _offset), (presenter, end) => presenter.Show(_param1, _param2, end), _extraInfo)
            .FireAndForget();

    private static async Task ShowBound<T>(
        FloatingPresenterFactory? factory,
        Task<T?>? creating,
        Action<T> show,
        IHRBase? entity,
        FXExtraInfo extraInfo
    )
        where T : PresenterBase
    {
        if (creating == null || await creating is not { } presenter)
            return;

        show(presenter);
        if (entity == null)
            Disposable.Create(GiveBack).DisposeOnHide(presenter);
        else
            Disposable.Create(Hide).DisposeOnEnd(entity);
        presenter.Object.GetComponent<UISFXPlayer>()?.Play(extraInfo);

        void Hide()
        {
            if (presenter.IsAlive())
                presenter.Hide();
            GiveBack();
        }

        void GiveBack() => factory!.ReturnToPool(presenter);
    }

    private static async Task ShowUntilOver<T>(
        FloatingPresenterFactory? factory,
        Task<T?>? creating,
        Action<T, IObserver<R3.Unit>> show,
        FXExtraInfo extraInfo
    )
        where T : PresenterBase
    {
        if (creating == null || await creating is not { } presenter)
            return;

        var end = new Answer<R3.Unit>();
        show(presenter, end);
        presenter.Object.GetComponent<UISFXPlayer>()?.Play(extraInfo);
        await end.Last;
        if (!presenter.IsAlive())
            return;

        presenter.Hide();
        factory!.ReturnToPool(presenter);
    }
}
