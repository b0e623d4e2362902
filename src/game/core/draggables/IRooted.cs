namespace Wrenfold.Core;

/// <summary>Grows where it is, and what it bears is picked there: nothing rolls before it by itself.</summary>
public interface IRooted;
