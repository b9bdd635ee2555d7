namespace Vorn.Tiel.UI;

using Vorn.Tiel.Texts;

/// <summary>Shows a short message that vanishes by itself; a new one takes the place of the last.</summary>
public interface ISystemMessage
{
    void ShowMessage(string sid);

    void ShowMessageFormat(string sid, params object[] args);

    void ShowMessageCustom(TextSetter.Setter setter);
}
