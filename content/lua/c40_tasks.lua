-- The tasks and their rewards.

Class("UIQuestsLua", View)

function UILobbyLua:OnClickUIQuests() Show("UIQuests") end

-- What the next step asks for, how far that is, how far the player is, and the level that it needs.
QuestLua = {}
function QuestLua.GetQuestDesc(quest)
  local step = quest:GetARewardItemGroup()
  local wanted = step and step.arg_b or quest:GetServerProgress()
  return string.gsub(quest.conf.brief, "{0}", wanted), wanted, math.min(quest:GetServerProgress(), wanted), 0
end

-- The stories of the chapters are quests too, but have nothing to claim.
function UIQuestsLua:OnShow(fps)
  local shown, all = {}, Func.QuestMgr.lstQuest
  for i = 0, all.Count - 1 do
    if all[i]:HasReward() and all[i].conf.type ~= 3 then shown[#shown + 1] = all[i] end
  end
  FillList(self.list, function(i) return shown[i + 1] end, #shown, function(row, quest) row:Get(UIQuestBtn):ShowQuest(quest) end)
end
