namespace Vorn.Tiel.UI;

/// <summary>A presenter that needs nothing to be shown. The other forms take one to seven arguments.</summary>
public abstract class Presenter : PresenterBase
{
    public Presenter Show()
    {
        if (BeginShowing())
            OnSetup();
        return this;
    }

    /// <summary>Fills the object, at every show.</summary>
    protected abstract void OnSetup();
}

/// <inheritdoc cref="Presenter"/>
public abstract class Presenter<T> : PresenterBase
{
    public Presenter<T> Show(T argument)
    {
        if (BeginShowing())
            OnSetup(argument);
        return this;
    }

    /// <inheritdoc cref="Presenter.OnSetup"/>
    protected abstract void OnSetup(T argument);
}

/// <inheritdoc cref="Presenter"/>
public abstract class Presenter<T1, T2> : PresenterBase
{
    public Presenter<T1, T2> Show(T1 first, T2 second)
    {
        if (BeginShowing())
            OnSetup(first, second);
        return this;
    }

    /// <inheritdoc cref="Presenter.OnSetup"/>
    protected abstract void OnSetup(T1 first, T2 second);
}

/// <inheritdoc cref="Presenter"/>
public abstract class Presenter<T1, T2, T3> : PresenterBase
{
    public Presenter<T1, T2, T3> Show(T1 first, T2 second, T3 third)
    {
        if (BeginShowing())
            OnSetup(first, second, third);
        return this;
    }

    /// <inheritdoc cref="Presenter.OnSetup"/>
    protected abstract void OnSetup(T1 first, T2 second, T3 third);
}

/// <inheritdoc cref="Presenter"/>
public abstract class Presenter<T1, T2, T3, T4> : PresenterBase
{
    public Presenter<T1, T2, T3, T4> Show(T1 first, T2 second, T3 third, T4 fourth)
    {
        if (BeginShowing())
            OnSetup(first, second, third, fourth);
        return this;
    }

    /// <inheritdoc cref="Presenter.OnSetup"/>
    protected abstract void OnSetup(T1 first, T2 second, T3 third, T4 fourth);
}

/// <inheritdoc cref="Presenter"/>
public abstract class Presenter<T1, T2, T3, T4, T5> : PresenterBase
{
    public Presenter<T1, T2, T3, T4, T5> Show(T1 first, T2 second, T3 third, T4 fourth, T5 fifth)
    {
        if (BeginShowing())
            OnSetup(first, second, third, fourth, fifth);
        return this;
    }

    /// <inheritdoc cref="Presenter.OnSetup"/>
    protected abstract void OnSetup(T1 first, T2 second, T3 third, T4 fourth, T5 fifth);
}

/// <inheritdoc cref="Presenter"/>
public abstract class Presenter<T1, T2, T3, T4, T5, T6> : PresenterBase
{
    public Presenter<T1, T2, T3, T4, T5, T6> Show(T1 first, T2 second, T3 third, T4 fourth, T5 fifth, T6 sixth)
    {
        if (BeginShowing())
            OnSetup(first, second, third, fourth, fifth, sixth);
        return this;
    }

    /// <inheritdoc cref="Presenter.OnSetup"/>
    protected abstract void OnSetup(T1 first, T2 second, T3 third, T4 fourth, T5 fifth, T6 sixth);
}

/// <inheritdoc cref="Presenter"/>
public abstract class Presenter<T1, T2, T3, T4, T5, T6, T7> : PresenterBase
{
    public Presenter<T1, T2, T3, T4, T5, T6, T7> Show(T1 first, T2 second, T3 third, T4 fourth, T5 fifth, T6 sixth, T7 seventh)
    {
        if (BeginShowing())
            OnSetup(first, second, third, fourth, fifth, sixth, seventh);
        return this;
    }

    /// <inheritdoc cref="Presenter.OnSetup"/>
    protected abstract void OnSetup(T1 first, T2 second, T3 third, T4 fourth, T5 fifth, T6 sixth, T7 seventh);
}

/// <summary>Is only shown and hidden.</summary>
public class EmptyPresenter : Presenter
{
    protected override void OnSetup() { }
}
