namespace Vorn.Tiel.Texts;

using Vorn.Tiel.Platform;

/// <summary>Shows its object only on devices that speak one language: marks that only one country asks for.</summary>
public sealed class L10NActivator : Component
{
    public ELanguageCode ActiveLanguageCode { get; set; } = ELanguageCode.ko;

    protected override void OnStart() => Object.SetActive(LanguageUtility.GetSystemLanguageCode() == ActiveLanguageCode);
}
