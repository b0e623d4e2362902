/*
 * A present with neither lock nor shine, run by the base alone.
 */
namespace Wrenfold.Core;

public sealed class RevovUvozFreeType : RevovUvozBaseType;
