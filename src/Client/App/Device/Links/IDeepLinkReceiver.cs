namespace Vorn.Tiel.Links;

using System.Collections.Generic;

public interface IDeepLinkReceiver
{
    /// <summary>The game was opened with a link that says this.</summary>
    void OnReceivedDeepLink(IReadOnlyList<KeyValuePair<string, string?>> pairs);
}
