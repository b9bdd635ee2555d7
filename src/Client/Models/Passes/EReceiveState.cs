namespace Vorn.Tiel.Model;

/// <summary>How far one step of a pass is.</summary>
public enum EReceiveState
{
    Received = 0,

    /// <summary>The next one to take.</summary>
    Receivable = 1,

    /// <summary>Earned, but others come first.</summary>
    ReceivableLater = 2,
    CanNotReceivable = 3,
}
