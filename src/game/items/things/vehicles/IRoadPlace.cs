namespace Wrenfold.Extensions;

/// <summary>A stretch of the road where no car that drives in from another place comes to stand.</summary>
interface IRoadPlace
{
    /// <summary>Its middle and its width; nothing while it is free.</summary>
    (float X, float Width)? Taken { get; }
}
