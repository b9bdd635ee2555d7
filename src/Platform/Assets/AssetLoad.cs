namespace Vorn.Tiel.Platform;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;

/// <summary>All assets of a label on their way.</summary>
public sealed class AssetLoad<T>
    where T : class
{
    private readonly Task<T?>[] loads;

    internal AssetLoad(IEnumerable<Task<T?>> loads) => this.loads = [.. loads];

    /// <summary>Until it is given back.</summary>
    public bool IsValid { get; private set; } = true;

    public bool IsDone => loads.All(static l => l.IsCompleted);

    /// <summary>0 to 1.</summary>
    public float PercentComplete => loads.Length == 0 ? 1 : loads.Count(static l => l.IsCompleted) / (float)loads.Length;

    /// <summary>What was found, in the order of the keys. A failed load fails here.</summary>
    public List<T> Result => [.. loads.Select(static l => l.GetAwaiter().GetResult()).OfType<T>()];

    public void Release() => IsValid = false;
}
