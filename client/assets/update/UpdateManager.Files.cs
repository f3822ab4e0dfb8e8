using System;
using System.Globalization;
using System.IO;
using System.Text;
using System.Xml.Linq;
using Cinderhold;

namespace GameUpdate;

// Replaces files so that a complete version of each always exists, and writes the version records and the update's log.
public partial class UpdateManager
{
    /// <summary>Renames a file so that it can be restored.</summary>
    internal static void BackUpFile(string filePathName)
    {
        if (filePathName != "" && File.Exists(filePathName)) File.Move(filePathName, filePathName + ".bak", overwrite: true);
    }

    /// <summary>Restores the renamed file.</summary>
    internal static void RevertBackUpFile(string filePathName)
    {
        if (filePathName == "") return;
        DeleteFile(filePathName);
        if (File.Exists(filePathName + ".bak")) File.Move(filePathName + ".bak", filePathName);
    }

    /// <summary>Copies a packaged file.</summary>
    internal static void CopyIn(string subPath, string filePathName)
    {
        DeleteFile(filePathName + ".tmp");
        UpdateUtils.CopyStreamAssetFile(subPath, filePathName + ".tmp");
        File.Move(filePathName + ".tmp", filePathName, overwrite: true);
    }

    internal static void DeleteFile(string fileName)
    {
        if (fileName != "" && File.Exists(fileName)) File.Delete(fileName);
    }

    /// <summary>Deletes the files of a folder, but not its subfolders.</summary>
    private static void DeleteDirFiles(string dirPath)
    {
        if (!Directory.Exists(dirPath)) return;
        foreach (string file in Directory.GetFiles(dirPath)) File.Delete(file);
    }

    private static int ReadVersionValueFromXml(string filePathName) =>
        ReadNumber(XDocument.Load(filePathName).Element("data")!.Element("version")!.Attribute("value")!);

    private static void SaveVersionValue(string fileName, int verValue)
    {
        if (fileName == "") return;
        var record = new XDocument(new XDeclaration("1.0", "UTF-8", null), new XElement("data", new XElement("version", new XAttribute("value", verValue))));
        record.Save(fileName + ".tmp");
        File.Move(fileName + ".tmp", fileName, overwrite: true);
    }

    /// <summary>The version record of the installed game.</summary>
    private (int Version, int UpdateType, string MainVersion) GetBaseVersionInfo()
    {
        using var packaged = new MemoryStream(UpdateUtils.ReadStreamAssetFile(Path.Combine(m_updateConfig.basePath, VERSION_FILE)));
        var data = XDocument.Load(packaged).Element("data")!;
        return (ReadNumber(data.Element("version")!.Attribute("value")!), ReadNumber(data.Element("update")!.Attribute("type")!),
            data.Element("mainversion")!.Attribute("value")!.Value);
    }

    /// <summary>The version of the game that ran last; 0 if it is unknown.</summary>
    private static int GetOldBaseVersion(string filePathName)
    {
        if (!File.Exists(filePathName)) return 0;
        try
        {
            return ReadVersionValueFromXml(filePathName);
        }
        catch (Exception)
        {
            File.Delete(filePathName);
            return 0;
        }
    }

    private static int ReadNumber(XAttribute attribute) => int.Parse(attribute.Value, NumberStyles.Integer, CultureInfo.InvariantCulture);

    /// <summary>Creates the folders and a new log.</summary>
    private void Initializer(string rootPath)
    {
        ChangeUpdateStatus(UpdateStatus.Initializer);
        try
        {
            m_updateConfig.rootPath = rootPath;
            m_updateConfig.verPath = Path.Combine(rootPath, "ver");
            m_updateConfig.resPath = Path.Combine(rootPath, "res");
            m_updateConfig.tmpPath = Path.Combine(rootPath, "tmp");
            m_updateConfig.basePath = "Config";
            m_updateConfig.updateUrlLst = [];
            foreach (string folder in (ReadOnlySpan<string>)[rootPath, m_updateConfig.verPath, m_updateConfig.resPath, m_updateConfig.tmpPath])
                Directory.CreateDirectory(folder);
            m_versionInfo.isEvaluation = m_versionInfo.isEvaluationUpdate = false;
            m_logFileName = Path.Combine(rootPath, "log.txt");
            File.WriteAllText(m_logFileName, "");
        }
        catch (Exception exception)
        {
            Fail(UpdateReturnCode.Fail, exception);
        }
    }

    private void LogToFile(string msg)
    {
        if (m_logFileName == "") return;
        try
        {
            File.AppendAllText(m_logFileName, msg + Environment.NewLine, new UTF8Encoding(encoderShouldEmitUTF8Identifier: false));
        }
        catch (Exception)
        {
            // An error in writing the log must not stop the update.
        }
    }
}
