namespace ShareLibs;

public class FactoryStorage
{
    public static IStorage createStorage(string baseName, string basePath, string baseNameNew) =>
        new MyStorage(baseName, basePath, baseNameNew);
}
