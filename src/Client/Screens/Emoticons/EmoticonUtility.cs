namespace Vorn.Tiel.UI;

/// <summary>What players can say to each other in a battle.</summary>
public static class EmoticonUtility
{
    private static readonly string[] DialogSids =
    [
        "ingame_dialog_wait",
        "ingame_dialog_now",
        "ingame_dialog_help",
        "ingame_dialog_good",
        "ingame_dialog_no",
        "ingame_dialog_thk",
    ];

    /// <summary>The text of a phrase, from 1 on; empty for others.</summary>
    public static string GetDialogSid(int dialogId) => dialogId >= 1 && dialogId <= DialogSids.Length ? DialogSids[dialogId - 1] : "";
}
