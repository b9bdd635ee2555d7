#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Clan_Send_Mail")]
public sealed class WindowClanSendMailPresenter : Presenter<ReadOnlyReactiveProperty<int>, IObserver<SendMailInfo>>
{
    [Part]
    private readonly TextInput? titleInput;

    [Part]
    private readonly TextInput? messageInput;

    [Part]
    private readonly Button? sendButton;

    [Part]
    private readonly SceneObject? leftTimeRoot;

    [Part]
    private readonly TextSetter? leftTimeText;

    protected override void OnSetup(ReadOnlyReactiveProperty<int> value, IObserver<SendMailInfo> sendMailInfo) =>
        throw new NotImplementedException();
}
