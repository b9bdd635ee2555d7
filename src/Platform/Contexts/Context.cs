namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;

/// <summary>
/// Services and models that live as long as an application, a scene or a branch of one. What a context doesn't know, it
/// asks the context above it for. Objects are made when first asked for and disposed in the order of their registration.
/// </summary>
public sealed class Context
{
    private readonly Contexts contexts;
    private readonly Dictionary<Type, Entry> entries = [];
    private readonly List<Entry> order = [];
    private readonly List<SceneObject> served = [];
    private Context? parent;
    private int servedLimit = 64;

    internal Context(Contexts contexts, string? name) => (this.contexts, Name) = (contexts, name);

    /// <summary>Raised after everything registered here was disposed; contexts below end from it.</summary>
    public event Action? Destroyed;

    /// <summary>The name by which others find it, or none for a local context.</summary>
    public string? Name { get; }

    public bool IsDestroyed { get; private set; }

    /// <summary>Puts this context below another: it resolves there what it lacks, and ends with it.</summary>
    public Context LinkTo(string parentName) => LinkTo(contexts.Get(parentName));

    /// <inheritdoc cref="LinkTo(string)"/>
    public Context LinkTo(Context above)
    {
        if (parent != null)
            throw new InvalidOperationException($"Context \"{Name}\" already lies below \"{parent.Name}\".");

        parent = above;
        parent.Destroyed += Destroy;
        return this;
    }

    /// <summary>One instance of the class, made at the first request with its constructor's arguments resolved.</summary>
    public void Register<T>()
        where T : class => Register(typeof(T), typeof(T));

    /// <summary>The same under an interface only: the class itself can't be asked for.</summary>
    public void Register<TInterface, T>()
        where T : class, TInterface => Register(typeof(T), typeof(TInterface));

    /// <summary>One instance that answers to all these classes and interfaces.</summary>
    public void Register(Type type, params ReadOnlySpan<Type> under)
    {
        if (under.IsEmpty)
            throw new ArgumentException($"{type.Name} is registered under no type.", nameof(under));

        Add(new Entry(() => contexts.Create(type, this)), type, under);
    }

    /// <summary>An instance made by hand at the first request.</summary>
    public void Register<T>(Func<Context, T> make)
        where T : class => Register(typeof(T), make);

    /// <inheritdoc cref="Register{T}(Func{Context, T})"/>
    public void Register(Type under, Func<Context, object> make) => Add(new Entry(() => make(this)), under, [under]);

    /// <summary>An object that exists already. It is disposed with the context if it can be, after <paramref name="cleanUp"/>.</summary>
    public void RegisterInstance<T>(T instance, Action<T>? cleanUp = null)
        where T : class =>
        Add(new Entry(instance) { CleanUp = cleanUp is null ? null : () => cleanUp(instance) }, instance.GetType(), [typeof(T)]);

    /// <summary>An object that belongs to another context, which will dispose it.</summary>
    public void RegisterParentInstance<T>(T instance)
        where T : class => Add(new Entry(instance) { IsForeign = true }, instance.GetType(), [typeof(T)]);

    /// <summary>Makes the instance now instead of at its first request.</summary>
    public T CreateNow<T>()
        where T : class => Resolve<T>() ?? throw new InvalidOperationException($"{typeof(T).Name} is registered nowhere.");

    /// <summary>The instance that answers to this type here or above, or none with a warning.</summary>
    public T? Resolve<T>()
        where T : class => (T?)Resolve(typeof(T));

    public object? Resolve(Type type)
    {
        if (Find(type) is { } found)
            return found;

        Log.Warning($"Nothing is registered for {type.Name} in \"{Name}\" or above.");
        return null;
    }

    /// <summary>As <see cref="Resolve{T}"/>, for services that may be missing.</summary>
    public T? TryResolve<T>()
        where T : class => (T?)Find(typeof(T));

    /// <summary>Makes an object that isn't registered and belongs to whoever asks; none, with a warning, when it needs what isn't here.</summary>
    /// <param name="given">Values for its constructor, in the order of their parameters there.</param>
    public T? Make<T>(params ReadOnlySpan<object> given)
        where T : class => (T?)Make(typeof(T), given);

    /// <inheritdoc cref="Make{T}"/>
    public object? Make(Type type, params ReadOnlySpan<object> given) => contexts.Make(type, this, given);

    /// <summary>Disposes all that is registered, in order, then ends the contexts below and the scene objects that it served.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;

        IsDestroyed = true;
        contexts.Forget(this);
        if (parent != null)
            parent.Destroyed -= Destroy;
        var disposed = new HashSet<object>(ReferenceEqualityComparer.Instance);
        foreach (var entry in order)
            entry.Dispose(disposed);

        Destroyed?.Invoke();
        foreach (var item in served.ToArray())
            item.Destroy();
        served.Clear();
    }

    internal object? Find(Type type)
    {
        for (var context = this; context != null; context = context.parent)
            if (context.entries.TryGetValue(type, out var entry))
                return entry.Get(type);

        return null;
    }

    /// <summary>Remembers an object whose fields come from here: it ends with the context.</summary>
    internal void Serve(SceneObject item)
    {
        if (served.Contains(item))
            return;

        if (served.Count >= servedLimit)
        {
            served.RemoveAll(static s => s.IsDestroyed);
            servedLimit = Math.Max(64, served.Count * 2);
        }

        served.Add(item);
    }

    private void Add(Entry entry, Type type, ReadOnlySpan<Type> under)
    {
        foreach (var name in under)
        {
            if (!name.IsAssignableFrom(type))
                throw new ArgumentException($"{type.Name} is no {name.Name}.");
            if (entries.ContainsKey(name))
                throw new ArgumentException($"{name.Name} is registered twice in \"{Name}\".");
        }

        foreach (var name in under)
            entries.Add(name, entry);
        order.Add(entry);
    }

    /// <summary>One registered object, there or still to be made.</summary>
    private sealed class Entry
    {
        private readonly Func<object>? make;
        private object? instance;
        private bool isBeingMade;

        public Entry(Func<object> make) => this.make = make;

        public Entry(object instance) => this.instance = instance;

        public Action? CleanUp { get; init; }

        public bool IsForeign { get; init; }

        public object Get(Type asked)
        {
            if (instance != null)
                return instance;
            if (isBeingMade)
                throw new InvalidOperationException($"{asked.Name} needs itself to be made.");

            isBeingMade = true;
            try
            {
                return instance = make!();
            }
            finally
            {
                isBeingMade = false;
            }
        }

        public void Dispose(HashSet<object> disposed)
        {
            if (instance is null || IsForeign || !disposed.Add(instance))
                return;

            try
            {
                (instance as IDisposable)?.Dispose();
                CleanUp?.Invoke();
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
    }
}
