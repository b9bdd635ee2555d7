namespace Vorn.Tiel.UI;

using System;
using System.Globalization;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Says on which day the lines below it were written.</summary>
[JoinsParts]
public sealed class ChatDateSetter : Component
{
    [Part]
    private readonly Label dateText = null!;

    public void Set(DateTime date) => dateText.Text = date.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
}
