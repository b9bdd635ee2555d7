namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using Vorn.Tiel.ApiServerResponseMap;

public interface ICouponModel
{
    /// <summary>What it brings comes by mail.</summary>
    Task<bool> RequestUseCoupon(string coupon);
}

/// <inheritdoc cref="ICouponModel"/>
public sealed class CouponModel : ICouponModel
{
    public Task<bool> RequestUseCoupon(string coupon) => new RequestUseCoupon(coupon).RequestDone();
}
