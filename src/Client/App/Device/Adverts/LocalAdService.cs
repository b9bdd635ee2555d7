namespace Vorn.Tiel.Adverts;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;

/// <summary>Where nobody shows adverts, they are over as soon as they begin, and reward all the same.</summary>
public sealed class LocalAdService : IAdService
{
    public void Initialize(Action<IReadOnlyList<AdapterStatus>> onComplete) => Later(() => onComplete([]));

    public IRewardedAd Create(string adUnitId) => new LocalRewardedAd();

    private static void Later(Action action) => Task.Run(action).FireAndForget();

    private sealed class LocalRewardedAd : IRewardedAd
    {
        public event Action? OnAdLoaded;

        /// <summary>That never happens.</summary>
        public event Action<string>? OnAdFailedToLoad
        {
            add { }
            remove { }
        }

        public event Action? OnAdOpening;
        public event Action<string>? OnAdFailedToShow;
        public event Action<string, double>? OnUserEarnedReward;
        public event Action? OnAdClosed;

        public bool IsLoaded { get; private set; }

        public void Load(IReadOnlyDictionary<string, string> extras)
        {
            IsLoaded = true;
            Later(() => OnAdLoaded?.Invoke());
        }

        public void SetServerSideVerification(string userId, string customData) { }

        public void Show()
        {
            if (!IsLoaded)
            {
                Later(() => OnAdFailedToShow?.Invoke("There is no advert."));
                return;
            }

            IsLoaded = false;
            Later(() =>
            {
                OnAdOpening?.Invoke();
                OnUserEarnedReward?.Invoke("reward", 1);
                OnAdClosed?.Invoke();
            });
        }
    }
}
