namespace Wrenfold.Extensions;

/// <summary>An identity under the number with which it was registered; a gap when it is gone.</summary>
readonly record struct IdentifierHolder(int ID, WFIdentifier? Identifier);
