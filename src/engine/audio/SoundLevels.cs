namespace Wrenfold.Engine;

/// <summary>How a sound is heard right now.</summary>
/// <param name="Speed">How many samples of the clip pass for each that is heard.</param>
readonly record struct SoundLevels(float Left, float Right, float Speed, bool Loops);
