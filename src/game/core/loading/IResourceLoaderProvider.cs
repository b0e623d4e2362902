namespace Wrenfold.Core;

/// <summary>Gives the loader scene the loader that the location will use.</summary>
public interface IResourceLoaderProvider
{
    Task<IResourceLoader?> GetResourceLoaderAsync();
}
