namespace Wrenfold.Extensions;

// The numbers stand in saves and content.

public enum CharacterBodyType { Adult = 0, Teenager = 1, Child = 2, Baby = 3 }

public enum CharacterGender { Male = 0, Female = 1 }

/// <summary>A posture.</summary>
public enum CharState { Standing = 0, Sitting = 1, Sleeping = 2, None = 3 }
