namespace Vorn.Tiel.UI;

/// <summary>A mail to all members of a clan.</summary>
public sealed record SendMailInfo
{
    public string Title { get; set; } = "";
    public string Message { get; set; } = "";
}
