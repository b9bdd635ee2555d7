namespace Vorn.Tiel.Adverts;

/// <summary>Is told when an advert covers the game. Any thread may tell.</summary>
public interface IAdPlayObserver
{
    void OnOpenAd();

    void OnClosedAd();
}
