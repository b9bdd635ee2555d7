namespace Vorn.Tiel.Platform.Look;

using System;
using System.Numerics;

/// <summary>What one card, mob or tower looks like: one line of the looks files.</summary>
/// <param name="Grade">1 common to 5 champion.</param>
/// <param name="Role">1 dealer, 2 sub-dealer, 3 supporter, 4 buffer, 5 specialist, 6 tower.</param>
internal sealed record FigureLook(int Id, string Body, Vector3 Main, Vector3 Second, string[] Parts, string Emblem, int Grade, int Role)
{
    public bool Has(string part) => Array.IndexOf(Parts, part) >= 0;
}
