namespace ZelqModule.ResourceCacheSystem;

/// <summary>Materials by name, from the registries that were added.</summary>
public sealed class MaterialCacheManager
{
    readonly NamedItems<Material> materialCache = new("MATERIAL", material => material.Name);

    public MaterialCacheManager()
    {
    }

    /// <exception cref="ArgumentException">A name comes twice.</exception>
    public MaterialCacheManager(IEnumerable<MaterialCacheScriptable> registries) =>
        materialCache.Add(registries.SelectMany(registry => registry.materials));

    /// <summary>The first name that is there already ends it; what came before stays.</summary>
    public int AddMaterialCacheScriptable(MaterialCacheScriptable registry)
    {
        materialCache.Add(registry.materials);
        return ZelqConstants.Success;
    }

    public int RemoveMaterialCacheScriptable(MaterialCacheScriptable registry)
    {
        materialCache.Remove(registry.materials);
        return ZelqConstants.Success;
    }

    public Material? GetMaterial(string materialName) => materialCache.Get(materialName);
}

/// <summary>Fetches materials by name.</summary>
public static class MaterialCacheHelper
{
    static MaterialCacheManager? MaterialCacheManager { get; set; }

    /// <summary>Starts over with these registries. When they can't be taken in, what was there before stays.</summary>
    public static int InitializeManually(MaterialCacheScriptable?[]? registries)
    {
        if (registries is not null && registries.Any(registry => registry is not null))
            MaterialCacheManager = new(registries!);
        return ZelqConstants.Success;
    }

    public static int AddMaterialCacheScriptable(MaterialCacheScriptable registry)
    {
        MaterialCacheManager ??= new();
        MaterialCacheManager.AddMaterialCacheScriptable(registry);
        return ZelqConstants.Success;
    }

    public static int RemoveMaterialCacheScriptable(MaterialCacheScriptable registry)
    {
        MaterialCacheManager!.RemoveMaterialCacheScriptable(registry);
        return ZelqConstants.Success;
    }

    public static Material? Get(MaterialType type) => Get(type.MaterialName);

    public static Material? Get(string materialName)
    {
        if (MaterialCacheManager is not null)
            return MaterialCacheManager.GetMaterial(materialName);
        EngineLog.Error("MaterialCacheScriptable이 없어서 초기화되지 않았어요. content/data 폴더에 MaterialCacheScriptable을 만들고 Material을 등록해주세요.");
        return null;
    }
}

/// <summary>The base of typed material names.</summary>
public class MaterialType(int val, string materialName) : EnumAlt<MaterialType>(val, materialName)
{
    public string MaterialName => ToString();
}
