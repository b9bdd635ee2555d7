namespace Vorn.Tiel.Model;

public interface ILoginPass2Model : ILoginPassModelBase;
